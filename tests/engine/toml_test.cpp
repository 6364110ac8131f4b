#include "engine/toml.h"

#include <gtest/gtest.h>

#include "engine/file.h"
#include "engine/log.h"

namespace engine {
namespace {

std::optional<Toml> Read(std::string_view text) {
  const std::filesystem::path file = PrivateFolder() / "some.toml";
  WriteFile(file, text);
  TakeLog();
  return ReadToml(file);
}

/// "name:line" of all that is in it.
std::string Outline(const Toml& value) {
  std::string text = std::to_string(value.Line) + " ";
  if (const auto* const table = value.As<Toml::Table>()) {
    for (const auto& [name, member] : *table) text += name + ":" + Outline(member);
  } else if (const auto* const list = value.As<Toml::List>()) {
    for (const Toml& member : *list) text += Outline(member);
  }
  return text;
}

TEST(TomlTest, KeepsTheOrderAndTheLinesOfWhatIsWritten) {
  const auto read = Read("z = '''\r\n-\r\n'''\r\nlist = [\n1,\n{ y = 1, x = 2 }]\n[t.b]\n[a]\n[t.a]\nn = 1_000\n");
  ASSERT_TRUE(read);
  EXPECT_EQ(Outline(*read), "1 z:1 list:4 5 6 y:6 x:6 t:7 b:7 a:9 n:10 a:8 ");
  EXPECT_EQ(*read->Find("z")->As<std::string>(), "-\n") << "whatever ends a line in the designer's editor";
}

TEST(TomlTest, WhatTheGameCannotHoldIsRefusedWithItsLine) {
  const std::string deep = "b = " + std::string(100'000, '[');
  for (const char* const line : {"b = 2147483648", "b = 2001-02-03", "a = 2", "b = word", "b = \"\xff\"", "[\"b.c\"]",
                                 "b = 010", "b = 1_", "b = _1", "b = +-5", "b = 1.", deep.c_str()}) {
    EXPECT_FALSE(Read(std::string("a = 1\n") + line + "\n")) << line;
    EXPECT_NE(TakeLog().find("some.toml:2: "), std::string::npos) << line;
  }
}

}  // namespace
}  // namespace engine
