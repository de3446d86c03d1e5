# What ./play and ./test share: installing what the machine lacks, and building what has changed.
# Sourced from the repository's root.

export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_CLI_HOME=${DOTNET_CLI_HOME:-${HOME:-/tmp}}
stamps=artifacts/stamps
apt_lists=/var/lib/apt/lists

# Fonts of ten languages, OpenGL with a processor as its graphics card where there is no other, title bars on
# Wayland, video, web pages inside the game.
packages=(ca-certificates chromium-headless-shell ffmpeg fontconfig fonts-noto-cjk fonts-noto-core libdecor-0-plugin-1-cairo libegl1 libgl1 libgl1-mesa-dri libxcursor1 libxi6 libxrandr2)

# in_turn COMMAND ...: of several starts in this folder, one at a time installs and builds; the others then find it done.
# Only the shell itself holds the lock: what the command leaves running doesn't.
in_turn() {
  {
    # 1 says that another start holds the lock. Some systems have no flock, and some network drives no locks.
    flock -n 9 2>/dev/null || [ $? != 1 ] || {
      echo "Waiting for another ./play or ./test to install and build" >&2
      flock 9
    }
    "$@" 9>&-
  } 9<. # the folder, not a file: git pull replaces files, and with them their locks
}

# install_packages [MORE ...]
install_packages() {
  local stamp=$stamps/packages-$# updated=true
  packages+=("$@")
  if ! command -v dotnet >/dev/null; then
    echo "Install the .NET 10 SDK first: there is no 'dotnet' on the path." >&2
    exit 1
  fi
  # What is built looks for .NET only in its usual folder, and it may lie anywhere on the path.
  export DOTNET_ROOT=${DOTNET_ROOT:-$(dotnet --list-runtimes | sed -n '1s|.*\[\(.*\)[\\/]shared[\\/].*|\1|p')}
  ! grep -qsxF -e "${packages[*]}" -e "${packages[*]} $(date +%F)" $stamp || return 0

  if command -v apt-get >/dev/null; then
    install_debian_packages || return 0
  elif ! command -v ffmpeg >/dev/null; then
    echo "Videos need ffmpeg: install it with your system's package manager." >&2
    return 0
  fi
  mkdir -p $stamps
  echo "${packages[*]}$($updated || echo " $(date +%F)")" >$stamp
}

install_debian_packages() {
  local installed missing icu= admin=() sudo= log=artifacts/install.log
  installed=$(dpkg-query -W -f '${db:Status-Status} ${Package}\n' | sed -n 's/^installed //p' | sort)
  missing=$(comm -23 <(printf '%s\n' "${packages[@]}" | sort) <(echo "$installed"))
  # .NET needs any version of this one, and its name holds the version.
  grep -qE '^libicu[0-9]+$' <<<"$installed" || icu='^libicu[0-9]+$'
  [ -n "$missing$icu" ] || return 0

  mkdir -p artifacts
  [ "$(id -u)" = 0 ] || admin=(sudo -n)
  # Where that fails, apt may not know yet what there is to install: the next start looks again,
  # and once nothing else is missing, only one a day, since some sources always fail.
  run_apt update -o APT::Update::Error-Mode=any || updated=false
  missing=$(offered $missing | xargs)
  [ -n "$icu$missing" ] || return 0
  if "${admin[@]}" true 2>/dev/null; then
    echo Installing $icu $missing >&2
    run_apt install -y --no-install-recommends $icu $missing && { $updated; return; }
  fi
  [ -z "$admin" ] || ! command -v sudo >/dev/null || sudo=sudo
  echo "Something is missing ($log). The next start tries again, or an administrator types:" >&2
  echo $sudo apt-get update\; $sudo apt-get install --no-install-recommends ${icu:+"'$icu'"} $missing >&2
  # Nothing can be built without libicu, or drawn without libfontconfig.
  [ -z "$icu" ] && grep -qx libfontconfig1 <<<"$installed" || exit 1
  return 1
}

# run_apt ARGUMENT ...: a new system installs things by itself for minutes, and nobody else can meanwhile.
run_apt() {
  local waits=
  until "${admin[@]}" env LC_ALL=C DEBIAN_FRONTEND=noninteractive apt-get "$@" >$log 2>&1 </dev/null; do
    if [ $SECONDS -gt 600 ] || ! grep -q 'Could not get lock' $log; then
      sed -n "s/^E: /apt-get $1: /p" $log | head -1 >&2
      return 1
    fi
    [ -n "$waits" ] || echo "Waiting for another program, 10 minutes at most: $(grep -m1 'Could not get lock' $log)" >&2
    waits=1
    sleep 2
  done
}

# offered NAME ...: prints those that this system's archive has, since a single other name would bar them all.
# Before its first update apt knows of none.
offered() {
  if compgen -G "$apt_lists/*_Packages*" >/dev/null; then
    comm -12 <(printf '%s\n' "$@" | sort) <(apt-cache pkgnames | sort)
  else
    printf '%s\n' "$@"
  fi
}

# Neither the compiler nor a test says what is wrong where there is no such folder, or where it is full or protected.
need_temporary_folder() {
  local folder=${TMPDIR:-/tmp} file
  (file=$(mktemp "$folder/glimmerix.XXXXXX") && trap 'rm "$file"' EXIT && echo >"$file") 2>/dev/null && return
  echo "The temporary folder $folder can't be used: name another one in TMPDIR." >&2
  exit 1
}

# build NAME PROJECT FOLDER...: builds only when something in the folders is newer than the last build of that name.
build() {
  local stamp=$stamps/$1 project=$2 log=artifacts/build.log
  shift 2
  # What was built with the clock ahead would seem newer than any change, to the compiler as well.
  [ -z "$(find $stamps/{play,test} -mmin -0 2>/dev/null)" ] || rm -rf $stamps/{play,test} artifacts/{bin,obj}
  if [ -e "$stamp" ] && [ -z "$(find "$@" *.props *.targets *.slnx -newer "$stamp" | head -1)" ]; then
    return 0
  fi

  need_temporary_folder

  # Packages are looked up again only when a project has changed or one of them is gone,
  # and two workers are enough: each takes longer to start than to work.
  local options=(-maxcpucount:2)
  [ ! -e "$stamp" ] || [ -n "$(find "$@" *.props *.targets *.slnx \( -name '*proj' -o -name '*.props' -o -name '*.targets' -o -name '*.slnx' \) -newer "$stamp" | head -1)" ] ||
    ! grep -hos '"[^"]*\.sha512"' artifacts/obj/*/project.nuget.cache | xargs ls >/dev/null 2>&1 || options+=(--no-restore)

  # An import that nobody uses stops the tests, but nobody who is trying something out.
  [ "$project" != src/desktop ] || options+=(-p:WarningsNotAsErrors=IDE0005)

  echo "Building" >&2
  mkdir -p $stamps
  touch "$stamp.begun" # a file saved during the build counts as changed after it
  # The compiler's server outlives the build: it must not hold this script's output open.
  if ! DOTNET_TieredPGO=0 dotnet build "$project" -c Release "${options[@]}" -v quiet -clp:NoSummary >$log 2>&1 </dev/null; then
    grep -E 'error|warning' $log | sort -u | head -40 >&2 || tail -40 $log >&2
    echo "The build failed: $log has all of it." >&2
    exit 1
  fi
  mv "$stamp.begun" "$stamp"

  local warned
  warned=$(sort -u $log | grep 'warning IDE0005') || return 0
  echo "$warned" >&2
  sed 's/([0-9,]*): warning .*//' <<<"$warned" | tr '\n' '\0' | xargs -0 touch # so that the tests compile it again
  touch "$stamp"
}
