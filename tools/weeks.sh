#!/usr/bin/env bash
# For designers: simulates eight weeks of three players on the local servers, with the current content. This takes about a minute.
# Prints for each player what happens each day, what is new in each week, and what the player earns, spends and never reaches.
# To see only one player, add a habit: evening (once a day), often (three times a day) or seldom (every third day).
# tools/weeks.sh evening
# To continue a player's game yourself, add the number of days to simulate first, and a new folder for the island.
# tools/weeks.sh evening 10 ~/second && XDG_DATA_HOME=~/second ./play
set -uo pipefail
cd "$(dirname "$0")/.."
. tools/setup.sh

build tests/Client.Tests || exit 1
if [ $# = 3 ]; then
    # KEEP contains the arguments of the test that simulates the days and saves the island.
    KEEP="$1 $2 $(realpath -m "$3")/vantor/server" exec tests/Client.Tests/bin/Release/net10.0/Client.Tests -noColor -explicit only -method '*Island_is_saved*'
fi
rm -rf build/weeks
tests/Client.Tests/bin/Release/net10.0/Client.Tests -noColor -class '*EightWeeksTests'
cat build/weeks/${1:-*}.txt
