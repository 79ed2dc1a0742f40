#!/usr/bin/env bash
# For designers: three players go through eight weeks on the real local servers, in seconds, with the content as it is now. Prints what has
# become of them day by day, what was new when, what they earned and spent, and what nobody has reached. A name chooses one of them:
# tools/weeks.sh evening
# With a number of days and a new folder, his island is kept there as it was yesterday evening, to go on with by hand:
# tools/weeks.sh evening 10 /tmp/second && XDG_DATA_HOME=/tmp/second ./play
set -uo pipefail
cd "$(dirname "$0")/.."
. tools/setup.sh

build tests/Client.Tests || exit 1
if [ $# = 3 ]; then
    KEEP="$1 $2 $(realpath -m "$3")/vantor/server" exec tests/Client.Tests/bin/Release/net10.0/Client.Tests -noColor -explicit only -method '*An_island_is_kept*'
fi
rm -rf build/weeks
tests/Client.Tests/bin/Release/net10.0/Client.Tests -noColor -class '*EightWeeksTests'
cat build/weeks/${1:-*}.txt
