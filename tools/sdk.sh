# Used by other scripts: built programs find an SDK outside of the system's folders only by this variable.
sdk=$(dirname "$(readlink -f "$(command -v dotnet)")")
[ ! -d "$sdk/host" ] || export DOTNET_ROOT="${DOTNET_ROOT:-$sdk}"
