#!/usr/bin/env bash
# Installs the packages when they are missing or out of date, then runs a script with the project's own Node.js.
set -eu
cd "$(dirname "$0")/.."
# With "production" npm would leave out half of the packages, and most tests fail.
unset NODE_ENV
if ! cmp -s package-lock.json node_modules/.installed-lock.json; then
  echo 'Installing the packages ...'
  npm ci --loglevel=error
  # Where npm may run no scripts of packages, the project's Node.js is still missing.
  [ -x node_modules/.bin/node ] || npm rebuild --loglevel=error --ignore-scripts=false node
  cp package-lock.json node_modules/.installed-lock.json
fi
export PATH="$PWD/node_modules/.bin:$PATH"
exec node "$@"
