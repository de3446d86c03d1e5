# Prints the members that follow [Unbuilt], then their number by folder.
FNR == 1 { waiting = 0 }
/\[Unbuilt\]/ { waiting = 1; sub(/.*\[Unbuilt\]/, "") }
waiting && NF && !/^ *(\/\/|\[)/ {
  sub(/^ +/, ""); sub(/ *(=>|\{|;).*/, "")
  file = FILENAME; sub(/^src\//, "", file)
  print file ": " $0
  folder = file; sub(/\/[^\/]*$/, "", folder)
  count[folder]++; total++; waiting = 0
}
END {
  print ""
  for (folder in count) printf "%5d %s\n", count[folder], folder | "sort -k2"
  close("sort -k2")
  printf "%5d in all\n", total
}
