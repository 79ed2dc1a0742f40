# Used by other scripts: built programs find .NET outside of the system's folders only by these variables. Their old values may lead to an older .NET.
dotnet_root=$(dotnet --list-runtimes 2> /dev/null | sed -n 's|^Microsoft.NETCore.App 10\..* \[\(.*\)/shared/.*|\1|p' | tail -1 || true)
[ -z "$dotnet_root" ] || export DOTNET_ROOT=$dotnet_root DOTNET_ROOT_X64=$dotnet_root
# Used by other scripts: lists the sources of the game with the times of their last changes. Traditional.txt is built into the local servers.
list_sources() { find src tools content/texts/Traditional.txt Directory.* global.json \( -name bin -o -name obj -o -name '.*' -o -name '*.md' \) -prune -o -type f -printf '%p %T@\n'; }
