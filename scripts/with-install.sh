#!/usr/bin/env bash
# Installs the packages when they are missing or out of date, then runs a script with the project's own Node.js.
set -eu
cd "$(dirname "$0")/.."
if ! cmp -s package-lock.json node_modules/.installed-lock.json; then
  echo 'Installing the packages ...'
  npm ci --loglevel=error
  cp package-lock.json node_modules/.installed-lock.json
fi
export PATH="$PWD/node_modules/.bin:$PATH"
exec node "$@"
