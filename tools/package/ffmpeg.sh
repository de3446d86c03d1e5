#!/usr/bin/env bash
# Builds the ffmpeg of a package from the sources of this machine's Debian.
#   tools/package/ffmpeg.sh linux|windows
# It is kept in artifacts/ffmpeg, beside its sources. Delete that folder to have it from the newest ones.
set -eo pipefail
cd "$(dirname "$0")/../.."
. .ci/prepare.sh

system=$1 recipe=tools/package/build-ffmpeg.sh
home=$PWD/artifacts/ffmpeg
sources=$home/sources target=$home/$system log=$home/$system.log
program=ffmpeg tools=(dpkg-dev gcc libc6-dev make nasm pkgconf)
if [ "$system" = windows ]; then
  program=ffmpeg.exe
  tools+=(gcc-mingw-w64-x86-64-win32)
else
  tools+=(musl-tools)
fi

# Asks the machine's own archives, which offer it only programs, for sources. apt's settings and lists stay as they are.
# The C libraries of both systems become a part of the program, so their sources are passed on as well.
fetch_sources() {
  local apt=$home/apt list options
  options=(-o Dir::Etc::sourcelist=/dev/null -o Dir::Etc::sourceparts="$apt/sources" -o Dir::State::lists="$apt/lists"
    -o Dir::Cache="$apt/cache" -o APT::Sandbox::User="$(id -un)")
  rm -rf "$apt"
  mkdir -p "$apt"/{sources,lists/partial,cache/archives/partial,fetched}
  for list in /etc/apt/sources.list /etc/apt/sources.list.d/*.{list,sources}; do
    [ ! -e "$list" ] || sed -E 's/^deb /deb-src /; s/^Types:.*/Types: deb-src/' "$list" >"$apt/sources/${list##*/}"
  done
  apt-get "${options[@]}" update || true # some archives have no sources
  cd "$apt/fetched"
  apt-get "${options[@]}" source --download-only ffmpeg x264 libogg libvorbis mimalloc mingw-w64 musl
  cd - >/dev/null
  rm -rf "$sources"
  mv "$apt/fetched" "$sources"
  rm -r "$apt"
}

make_ffmpeg() {
  cmp -s $recipe "$sources/${recipe##*/}" || fetch_sources # another recipe may take other sources
  cp $recipe "$sources" # whoever changes the sources builds them with it
  "$sources/${recipe##*/}" $system
}

[ ! "$target/$program" -nt $recipe ] || exit 0
rm -rf "$target"
mkdir -p "$home"
trap '[ $? = 0 ] || echo "The package has no ffmpeg, and shows no videos where none is installed: $obstacle" >&2' EXIT

obstacle="one can be built only on Debian and its relatives."
command -v apt-get >/dev/null
obstacle="to build one takes the Debian packages ${tools[*]}."
in_turn install_packages "${tools[@]}"
dpkg-query -W "${tools[@]}" >/dev/null 2>&1
obstacle="$log says why it could not be built."
echo "Building ffmpeg for $system: some minutes, and only this once" >&2
(make_ffmpeg) >"$log" 2>&1 </dev/null # in a shell of its own, or the last words would end up in the log
