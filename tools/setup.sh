# Used by other scripts: installs what a fresh Debian or Ubuntu lacks, and defines the function build.
# A package that has another name in newer releases is listed as "old|new". Scripts can add packages with $more_packages.

# At its first use, the SDK would show a welcome message, create a certificate for web servers, and warn ordinary users about workloads.
export DOTNET_NOLOGO=true DOTNET_GENERATE_ASPNET_CERTIFICATE=false DOTNET_SKIP_WORKLOAD_INTEGRITY_CHECK=true
without_icu="env DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1" # before each call of the SDK, which needs libicu otherwise

if ! $without_icu dotnet --version > /dev/null 2>&1; then
    echo "The .NET SDK $(grep -o '[0-9]*\.[0-9]*\.[0-9]*' global.json) or a later 10.0 is missing. Install it, then run this again: https://learn.microsoft.com/dotnet/core/install/linux" >&2
    exit 1
fi
. tools/sdk.sh

packages=(
    ca-certificates "libssl3|libssl3t64"
    libgl1 libgl1-mesa-dri libx11-6 libxext6 libxrandr2 libxcursor1
    "libasound2|libasound2t64" libfontconfig1 fonts-noto-core fonts-noto-cjk fonts-noto-color-emoji ${more_packages:-}
)

is_installed() { [[ $(dpkg-query -W -f='${Status}\n' ${1//|/ } 2> /dev/null) == *"ok installed"* ]]; }

missing=()
if command -v dpkg-query > /dev/null; then
    for package in "${packages[@]}"; do
        is_installed "$package" && continue
        [[ $package == *"|"* ]] && package="'^($package)$'" # apt takes a pattern, and skips names that a release lacks
        missing+=("$package")
    done
fi
if [ ${#missing[@]} -gt 0 ]; then
    install="apt-get install -y --no-install-recommends ${missing[*]}"
    if [ "$(id -u)" != 0 ]; then
        echo "Some system packages are missing. Install them, then run this again:" >&2
        echo "sudo apt-get update; sudo $install" >&2
        exit 1
    fi
    apt-get update -qq || true # one broken source doesn't matter if the others have all packages
    DEBIAN_FRONTEND=noninteractive bash -c "$install" > /dev/null || exit 1
fi

# Builds a project or a solution. Prints nothing unless the build fails.
build() {
    local output
    output=$($without_icu dotnet build "$@" -c Release -v q -nologo) && return
    grep -E "(error|warning) " <<< "$output" | sort -u >&2 || echo "The build broke off. Perhaps there wasn't enough memory." >&2
    return 1
}
