#!/bin/sh
# Puts Glimmerix into the desktop's menu, which also gives its window an icon on Wayland, and opens glimmerix:// links with it.
set -e
here=$(cd "$(dirname "$0")" && pwd -P)
data=${XDG_DATA_HOME:-$HOME/.local/share}
menu=$data/applications
mkdir -p "$menu"

# Desktops differ in how they read a blank or a percent sign in a command. The link to this folder has neither.
game=$data/glimmerix-program
ln -sfn "$here" "$game"
cat >"$menu/Glimmerix.desktop" <<END
[Desktop Entry]
Type=Application
Name=Glimmerix
Comment=Collect cards of your favorite groups and play their songs
Exec=$game/Glimmerix %u
TryExec=$game/Glimmerix
Icon=$game/game/assets/icon.svg
Categories=Game;
MimeType=x-scheme-handler/glimmerix;
END
# Some desktops have no such program, and look by themselves.
update-desktop-database "$menu" 2>/dev/null || true
