#!/bin/sh
# Puts Glimmerix into the desktop's menu, which also gives its window an icon on Wayland, and opens glimmerix:// links with it.
set -e
here=$(cd "$(dirname "$0")" && pwd)
menu=${XDG_DATA_HOME:-$HOME/.local/share}/applications
mkdir -p "$menu"
cat >"$menu/Glimmerix.desktop" <<END
[Desktop Entry]
Type=Application
Name=Glimmerix
Comment=Collect cards of your favorite groups and play their songs
Exec="$here/Glimmerix" %u
TryExec=$here/Glimmerix
Icon=$here/game/assets/icon.svg
Categories=Game;
MimeType=x-scheme-handler/glimmerix;
END
# Some desktops have no such program, and look by themselves.
update-desktop-database "$menu" 2>/dev/null || true
