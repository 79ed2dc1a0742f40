# Used by other scripts: built programs find an SDK outside of the system's folders only by this variable.
sdk=$(dirname "$(readlink -f "$(command -v dotnet)")")
[ ! -d "$sdk/host" ] || export DOTNET_ROOT="${DOTNET_ROOT:-$sdk}"
# Used by other scripts: lists the sources of the game with the times of their last changes.
list_sources() { find src tools Directory.* global.json \( -name bin -o -name obj \) -prune -o -type f -printf '%p %T@\n'; }
