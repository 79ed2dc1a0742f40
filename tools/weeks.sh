#!/usr/bin/env bash
# For designers: three players go through eight weeks on the real local servers, in seconds, with the content as it is now. Prints what has
# become of them day by day, what was new when, what they earned and spent, and what nobody has reached. A name chooses one of them:
# tools/weeks.sh evening
set -uo pipefail
cd "$(dirname "$0")/.."
. tools/setup.sh

build tests/Client.Tests || exit 1
rm -rf build/weeks
tests/Client.Tests/bin/Release/net10.0/Client.Tests -noColor -class '*EightWeeksTests'
cat build/weeks/${1:-*}.txt
