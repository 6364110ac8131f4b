# Sourced by ./phone: what builds a web page, put into build/emscripten once. Debian's own clang compiles; the rest comes
# from Debian 13's packages, which are unpacked there and not installed.
need clang-19 lld-19 llvm-19 nodejs node-acorn openssl

fetch() {
  mirror=$(apt-get indextargets --format '$(REPO_URI)' 'Created-By: Packages' 'Label: Debian' | head -1)
  mkdir -p lists/partial sources
  printf '%s %s trixie main\n' deb "$mirror" deb-src "$mirror" > list
  printf 'Dir::%s "%s";\n' Etc::sourcelist "$PWD/list" Etc::sourceparts /dev/null State::lists "$PWD/lists" \
    State::status /dev/null Cache "$PWD" > conf
  echo 'APT::Sandbox::User "root";' >> conf
  export APT_CONFIG="$PWD/conf"
  apt-get -qq update
  apt-get -qq download emscripten binaryen libc6 libstdc++6 libgcc-s1
  cd sources
  apt-get -qq source --download-only --tar-only libsdl2 freetype libpng1.6 zlib libogg libvorbis box2d pugixml
}

unpack() {
  for package in packages/*.deb; do  # without libraries for threads, for debugging, and for linking at length
    dpkg-deb --fsys-tarfile "$package" |
      tar -x --exclude='*-mt[-.]*' --exclude='*-ww[-.]*' --exclude='*-asan*' --exclude='*-debug*' --exclude='*/lto*' \
        --exclude=./usr/share/doc --exclude=./usr/share/emscripten/test
  done
  for archive in packages/sources/*.orig.tar.*; do
    name=${archive##*/}
    mkdir -p "sources/${name%%_*}"
    tar -xf "$archive" -C "sources/${name%%_*}" --strip-components=1
  done
  mkdir -p bin
  ln -s /usr/share/nodejs usr/share/emscripten/node_modules
  for program in usr/bin/wasm*; do  # they need the C library that they were built for
    cat > "bin/${program##*/}" <<END
#!/bin/sh
usr=\$(dirname "\$0")/../usr
exec "\$usr/lib64/ld-linux-x86-64.so.2" --library-path "\$usr/lib/x86_64-linux-gnu" "\$usr/bin/${program##*/}" "\$@"
END
  done
  chmod +x bin/*
}

if [ ! -f build/emscripten/complete ]; then
  echo 'Fetching what builds web pages, about 250 MB'
  rm -rf build/emscripten
  mkdir -p build/emscripten/packages
  (cd build/emscripten/packages && fetch >/dev/null)
  (cd build/emscripten && unpack && rm -r packages && touch complete)
fi
