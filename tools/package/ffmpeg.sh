#!/usr/bin/env bash
# Builds the ffmpeg of a package from the sources of this machine's Debian: one file that runs on any system of its kind,
# with nothing in it but what the game and its server use.
#   tools/package/ffmpeg.sh linux|windows
# It is kept in artifacts/ffmpeg, beside its sources. Delete that folder to have it from the newest ones.
set -eo pipefail
cd "$(dirname "$0")/../.."
. .ci/prepare.sh

system=$1
home=$PWD/artifacts/ffmpeg
sources=$home/sources target=$home/$system build=$home/$system.build log=$home/$system.log
tools=(dpkg-dev gcc libc6-dev make nasm pkgconf)
if [ "$system" = windows ]; then
  program=ffmpeg.exe compiler=x86_64-w64-mingw32-gcc library=mingw-w64-common
  tools+=(gcc-mingw-w64-x86-64-win32)
  foreign=(--host=x86_64-w64-mingw32) x264=(--cross-prefix=x86_64-w64-mingw32-)
  ffmpeg=(--cross-prefix=x86_64-w64-mingw32- --target-os=mingw32 --arch=x86_64)
else
  program=ffmpeg compiler=gcc library=libc6-dev
  foreign=() x264=() ffmpeg=()
fi

# What Camera, Cinema, Ffmpeg and VideoReader ask for, and the videos that another server may have.
ffmpeg+=(
  --enable-gpl --enable-libx264 --enable-libvorbis --disable-everything --disable-network --disable-autodetect
  --disable-doc --disable-debug --disable-ffprobe --disable-ffplay
  --enable-protocol=file,pipe --enable-indev=lavfi --enable-demuxer=mov,matroska,rawvideo,ogg,wav
  --enable-muxer=mp4,ogg,image2pipe,rawvideo,null --enable-parser=h264,hevc,mpeg4video,vp8,vp9,aac,opus,vorbis
  --enable-decoder=h264,hevc,mpeg4,vp8,vp9,aac,opus,vorbis,rawvideo,pcm_s16le,wrapped_avframe
  --enable-encoder=libx264,aac,libvorbis,pam,rawvideo,pcm_s16le,wrapped_avframe
  --enable-filter=color,scale,fps,vflip,afade,aresample,aformat,format,null,anull,setpts,trim,atrim
)

# Asks the machine's own archives, which offer it only programs, for sources. apt's settings and lists stay as they are.
# The C library becomes a part of the program, so its sources are passed on as well.
fetch_sources() {
  local apt=$build/apt list options
  options=(-o Dir::Etc::sourcelist=/dev/null -o Dir::Etc::sourceparts="$apt/sources" -o Dir::State::lists="$apt/lists"
    -o Dir::Cache="$apt/cache" -o APT::Sandbox::User="$(id -un)")
  mkdir -p "$apt"/{sources,lists/partial,cache/archives/partial,fetched}
  for list in /etc/apt/sources.list /etc/apt/sources.list.d/*.{list,sources}; do
    [ ! -e "$list" ] || sed -E 's/^deb /deb-src /; s/^Types:.*/Types: deb-src/' "$list" >"$apt/sources/${list##*/}"
  done
  apt-get "${options[@]}" update || true # some archives have no sources
  cd "$apt/fetched"
  apt-get "${options[@]}" source --download-only ffmpeg x264 libogg libvorbis \
    glibc="$(dpkg-query -W -f '${source:Version}' libc6-dev)"
  cd - >/dev/null
  mv "$apt/fetched" "$sources"
}

# within FOLDER COMMAND ...
within() {
  mkdir -p "$build/$1"
  (cd "$build/$1" && "${@:2}")
}

make_ffmpeg() {
  local installed=$build/installed source name
  [ -d "$sources" ] || fetch_sources
  cp tools/package/ffmpeg.sh "$sources" # whoever changes the sources builds them with it
  for source in "$sources"/{ffmpeg,x264,libogg,libvorbis}_*.dsc; do within sources dpkg-source -x "$source"; done

  export CC="$compiler -static" PKG_CONFIG_LIBDIR=$installed/lib/pkgconfig
  within ogg "$build"/sources/libogg-*/configure "${foreign[@]}" --prefix="$installed" --disable-shared
  within ogg make -j3 install
  within vorbis "$build"/sources/libvorbis-*/configure "${foreign[@]}" --prefix="$installed" --disable-shared --with-ogg="$installed"
  within vorbis make -j3 install
  within x264 "$build"/sources/x264-*/configure "${foreign[@]}" "${x264[@]}" --prefix="$installed" --enable-static --disable-cli \
    --disable-opencl --bit-depth=8 --chroma-format=420
  within x264 make -j3 install
  within ffmpeg "$build"/sources/ffmpeg-*/configure "${ffmpeg[@]}" --cc="$CC" --pkg-config=pkg-config --pkg-config-flags=--static
  within ffmpeg make -j3 $program

  mkdir -p "$target/notices"
  cp "/usr/share/doc/$library/copyright" "$target/notices/$library"
  for source in "$build"/sources/*/; do
    name=$(basename "$source")
    cp "$(ls "$source"COPYING{.GPLv2,} 2>/dev/null | head -1)" "$target/notices/${name/-/ }"
  done
  mv "$build/ffmpeg/$program" "$target"
  rm -r "$build"
}

[ ! "$target/$program" -nt tools/package/ffmpeg.sh ] || exit 0
rm -rf "$target" "$build"
mkdir -p "$home"
trap '[ $? = 0 ] || echo "The package has no ffmpeg, and shows no videos where none is installed: $obstacle" >&2' EXIT

obstacle="one can be built only on Debian and its relatives."
command -v apt-get >/dev/null
obstacle="to build one takes the Debian packages ${tools[*]}."
in_turn install_packages "${tools[@]}"
type dpkg-source make nasm pkg-config $compiler >/dev/null 2>&1
obstacle="$log says why it could not be built."
echo "Building ffmpeg for $system: some minutes, and only this once" >&2
make_ffmpeg >"$log" 2>&1 </dev/null
