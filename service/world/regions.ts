const list = (text: string) => text.split(' | ')

/** By country code, in the order in which a form offers them. */
export const regions: Record<string, string[]> = {
  AU: list(
    'Australian Capital Territory | New South Wales | Northern Territory | Queensland | South Australia | Tasmania | Victoria | Western Australia',
  ),
  BR: list(
    'Acre | Alagoas | Amapá | Amazonas | Bahia | Ceará | Distrito Federal | Espírito Santo | Goiás | Maranhão | Mato Grosso | Mato Grosso do Sul | Minas Gerais | Pará | Paraíba | Paraná | Pernambuco | Piauí | Rio de Janeiro | Rio Grande do Norte | Rio Grande do Sul | Rondônia | Roraima | Santa Catarina | São Paulo | Sergipe | Tocantins',
  ),
  CA: list(
    'Alberta | British Columbia | Manitoba | New Brunswick | Newfoundland and Labrador | Northwest Territories | Nova Scotia | Nunavut | Ontario | Prince Edward Island | Quebec | Saskatchewan | Yukon',
  ),
  MX: list(
    'Aguascalientes | Baja California | Baja California Sur | Campeche | Chiapas | Chihuahua | Ciudad de México | Coahuila | Colima | Durango | Estado de México | Guanajuato | Guerrero | Hidalgo | Jalisco | Michoacán | Morelos | Nayarit | Nuevo León | Oaxaca | Puebla | Querétaro | Quintana Roo | San Luis Potosí | Sinaloa | Sonora | Tabasco | Tamaulipas | Tlaxcala | Veracruz | Yucatán | Zacatecas',
  ),
  US: list(
    'Alabama | Alaska | Arizona | Arkansas | California | Colorado | Connecticut | Delaware | District of Columbia | Florida | Georgia | Hawaii | Idaho | Illinois | Indiana | Iowa | Kansas | Kentucky | Louisiana | Maine | Maryland | Massachusetts | Michigan | Minnesota | Mississippi | Missouri | Montana | Nebraska | Nevada | New Hampshire | New Jersey | New Mexico | New York | North Carolina | North Dakota | Ohio | Oklahoma | Oregon | Pennsylvania | Rhode Island | South Carolina | South Dakota | Tennessee | Texas | Utah | Vermont | Virginia | Washington | West Virginia | Wisconsin | Wyoming',
  ),
}
