# Sourced by ./phone: wraps the page into a signed package for Android.
need aapt zipalign apksigner libsmali-java android-framework-res default-jre-headless

# Its updates count only with the same key, which is no part of the project.
key=${ASHDRIFT_KEY:-$HOME/.config/ashdrift/android.keystore}
password=${ASHDRIFT_KEY_PASSWORD:+env:ASHDRIFT_KEY_PASSWORD}
if [ ! -f "$key" ]; then
  echo "Making the key that signs the game: $key"
  mkdir -p "$(dirname "$key")"
  keytool -genkeypair -keystore "$key" -alias ashdrift -dname CN=Ashdrift -keyalg RSA -keysize 4096 -validity 20000 \
    ${password:+-storepass:env ASHDRIFT_KEY_PASSWORD}
  echo 'Keep a copy of it and its password in a safe place: without them nobody can update an installed game.'
fi

work=build/package
apk=build/ashdrift.apk
rm -rf "$work"
mkdir -p "$work/assets"
cp -r build/phone/page "$work/assets/page"
find "$work" -name '*.br' -delete
cp -r web/package/res "$work"
mkdir "$work/res/drawable"
cp web/icon-192.png "$work/res/drawable/icon.png"
cp web/icon-512.png "$work/res/drawable/picture.png"

# Each build has a higher version than the one before.
aapt package -f -F "$work/raw.apk" -M web/package/AndroidManifest.xml -S "$work/res" -A "$work/assets" \
  -I /usr/share/android-framework-res/framework-res.apk --min-sdk-version 24 --target-sdk-version 36 \
  --version-code "$(($(date +%s) / 60))" --version-name "$(date +%Y.%-m.%-d)"
smali assemble --api 24 -o "$work/classes.dex" web/package/smali
(cd "$work" && aapt add raw.apk classes.dex >/dev/null)
zipalign -f 4 "$work/raw.apk" "$apk"
apksigner sign --v4-signing-enabled false --ks "$key" ${password:+--ks-pass "$password"} "$apk"
apksigner verify "$apk"
echo "$apk: copy it onto the phone and open it there, or: adb install $apk"
