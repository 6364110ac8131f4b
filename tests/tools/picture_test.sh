#!/bin/sh
# Every subject that the tool lists is drawn without an error; a name that is none fails.
picture=$1
folder=$(mktemp -d) && trap 'rm -r "$folder"' EXIT
subjects=$("$picture" | sed -n 's/^  \([a-z]*\) .*/\1/p')
[ -n "$subjects" ] || exit 1
failed=0
for subject in $subjects; do
  [ "$subject" = window ] && name=options || name=''  # alone, it lists its windows
  "$picture" 90x160 "$subject" $name "$folder/$subject.png" >"$folder/said" 2>&1 && continue
  echo "picture $subject:" && grep -v '^INFO' "$folder/said"
  failed=1
done
! "$picture" 90x160 stage NOWHERE "$folder/none.png" 2>/dev/null && exit $failed
