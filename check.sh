#!/usr/bin/env bash
# Everything that must hold before a change goes in: readable lines, a strict build, all tests, and a tour through the real window on a virtual screen.
# "./check.sh release" also wants every text in every language.
# On a bare machine with the .NET SDK it first installs the screen and a software renderer.
set -euo pipefail
cd "$(dirname "$0")"
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1
# In seconds. Tests that have not begun after 90 are given up by default, and a busy machine may need longer.
export VSTEST_CONNECTION_TIMEOUT=600

need=()
command -v xvfb-run >/dev/null || need+=(xvfb xauth)
ldconfig -p | grep -q 'libGL\.so\.1 ' || need+=(libgl1)
ls /usr/lib/*/dri/swrast_dri.so >/dev/null 2>&1 || need+=(libgl1-mesa-dri)
ldconfig -p | grep -q 'libfontconfig\.so\.1 ' || need+=(libfontconfig1)
fc-list 2>/dev/null | grep -q 'Noto Sans CJK' || need+=(fontconfig fonts-noto-cjk)
if [ ${#need[@]} -gt 0 ]; then
    echo "Installing ${need[*]}"
    if ! { apt-get update -qq && DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${need[@]}"; } >/dev/null; then
        echo "These packages are needed and could not be installed: ${need[*]}" >&2
        exit 1
    fi
fi

echo '== Lines'
dotnet run build/Lines.cs

echo '== Strict build'
dotnet build -p:Check=true -warnaserror -v quiet

# What has just been built is run as it is, since without the strict options all of it would be built anew.
echo '== Tests, and the tour meanwhile'
results=artifacts/tests.log failed=0
xvfb-run -a -s '-screen 0 1280x720x24' dotnet run --no-build --project src/Tavro.Desktop -- --tour artifacts/tour >artifacts/tour.log 2>&1 &
tour=$!
dotnet test --no-build 2>&1 | tee "$results" || failed=1
wait $tour || failed=1

echo '== Tour'
cat artifacts/tour.log

if [ "${1-}" = release ]; then
    echo '== Translations'
    dotnet run --no-build --project src/Tavro.Desktop -- --texts src/Tavro.Content/Text || failed=1
fi

count() { grep -oE "$1: +[0-9]+" "$results" | grep -oE '[0-9]+' | paste -sd+ | bc; }
echo "$(count Passed) passed, $(count Failed) failed, $(count Skipped) skipped"
exit $failed
