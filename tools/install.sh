# Sourced by all that builds: installs what is missing on Debian, and nothing when all is there.
set -eu

# Installs what is missing of these packages.
need() {
  missing=''
  for package in "$@"; do
    dpkg-query -W -f='${Status}' "$package" 2>/dev/null | grep -q 'ok installed' || missing="$missing $package"
  done
  [ -n "$missing" ] || return 0
  echo "Installing$missing"
  root=''
  [ "$(id -u)" -eq 0 ] || root=sudo
  $root apt-get update -qq
  # shellcheck disable=SC2086
  $root env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends $missing >/dev/null
}

need build-essential cmake ninja-build pkg-config ccache mold python3 \
  libsdl2-dev libfreetype-dev libpng-dev libvorbis-dev libbox2d-dev libpugixml-dev \
  libgtest-dev libbenchmark-dev

# Configures once, and anew where the folder was moved or the presets have changed; all else the build itself sees.
build() {
  [ "$1" != dev ] || need clang-19
  home=$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "build/$1/CMakeCache.txt" 2>/dev/null || true)
  [ "build/$1/build.ninja" -nt CMakePresets.json ] && [ "$home" -ef . ] || cmake --fresh --preset "$1"
  cmake --build --preset "$@"
}
