#!/usr/bin/env bash
# Builds the ffmpeg of a package from the sources beside this script: one file that runs on any system of its kind, with nothing in it
# but what the game and its server use. Program and licences come into a folder beside that of the sources.
#   ./build-ffmpeg.sh linux|windows
# It takes Debian's packages dpkg-dev, gcc, libc6-dev, make, nasm and pkgconf, and musl-tools or, for Windows, gcc-mingw-w64-x86-64-win32.
set -eo pipefail
cd "$(dirname "$0")"
sources=$PWD target=$(dirname "$PWD")/$1
if [ "$1" = windows ]; then
  program=ffmpeg.exe compiler=x86_64-w64-mingw32-gcc library=mingw-w64-common
  foreign=(--host=x86_64-w64-mingw32) x264=(--cross-prefix=x86_64-w64-mingw32-)
  ffmpeg=(--cross-prefix=x86_64-w64-mingw32- --target-os=mingw32 --arch=x86_64)
else
  program=ffmpeg compiler=musl-gcc library=musl-dev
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

# Not beside the sources: nothing could be built below a folder whose name has a blank.
build=$(mktemp -d)
installed=$build/installed
trap 'rm -r "$build"' EXIT

# within FOLDER COMMAND ...
within() {
  mkdir -p "$build/$1"
  (cd "$build/$1" && "${@:2}")
}

for source in "$sources"/{ffmpeg,x264,libogg,libvorbis}_*.dsc; do within sources dpkg-source -x "$source"; done

export CC="$compiler -static" PKG_CONFIG_LIBDIR=$installed/lib/pkgconfig
within ogg "$build"/sources/libogg-*/configure "${foreign[@]}" --prefix="$installed" --disable-shared
within ogg make -j3 install
within vorbis "$build"/sources/libvorbis-*/configure "${foreign[@]}" --prefix="$installed" --disable-shared --with-ogg="$installed"
within vorbis make -j3 install
within x264 "$build"/sources/x264-*/configure "${foreign[@]}" "${x264[@]}" --prefix="$installed" --enable-static --disable-cli \
  --disable-opencl --bit-depth=8 --chroma-format=420
within x264 make -j3 install
if [ "$1" = linux ]; then
  # The allocator of musl gives the memory of each picture back to the system, which would make videos up to four times as slow.
  within sources dpkg-source -x "$sources"/mimalloc_*.dsc
  within mimalloc $CC -O2 -DNDEBUG -DMI_MALLOC_OVERRIDE -I "$build"/sources/mimalloc-*/include -c "$build"/sources/mimalloc-*/src/static.c
  ffmpeg+=(--extra-libs="$build/mimalloc/static.o")
fi
within ffmpeg "$build"/sources/ffmpeg-*/configure "${ffmpeg[@]}" --cc="$CC" --pkg-config=pkg-config --pkg-config-flags=--static
within ffmpeg make -j3 $program

mkdir -p "$target/notices"
cp "/usr/share/doc/$library/copyright" "$target/notices/$library"
for source in "$build"/sources/*/; do
  name=$(basename "$source")
  cp "$(ls "$source"{COPYING{.GPLv2,},LICENSE} 2>/dev/null | head -1)" "$target/notices/${name/-/ }"
done
mv "$build/ffmpeg/$program" "$target"
