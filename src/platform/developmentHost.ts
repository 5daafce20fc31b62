export const developmentHost = 'http://localhost:8080'
