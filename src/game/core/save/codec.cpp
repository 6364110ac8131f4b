#include "codec.h"

#include <bit>
#include <cmath>
#include <cstdint>
#include <cstring>

namespace GameSystem::Singleton::BinarySaveData::Codec {

namespace {

static_assert(std::endian::native == std::endian::little, "the format is little-endian");

// The records of the format, and the two ways in which a member is held.
enum class Part : unsigned char { Header = 0, Class = 5, Reference = 9, End = 11, Library = 12, Row = 15 };
enum class Holds : unsigned char { Single = 0, Row = 7 };

constexpr std::int32_t kRecord = 1, kLibrary = 2, kFirstRow = 3;  // numbers of the objects in the file
constexpr std::string_view kProgram = "Ashdrift";

std::size_t SizeOf(Member::Kind kind) { return kind == Member::Kind::Bool ? 1 : 4; }
std::size_t SizeOf(const Member& member) {
  return SizeOf(member.kind) * static_cast<std::size_t>(member.length > 0 ? member.length : 1);
}
Holds HoldsOf(const Member& member) { return member.length > 0 ? Holds::Row : Holds::Single; }

class Writer {
 public:
  template <class T>
  void Put(T value) {
    Put(&value, sizeof value);
  }
  void Put(const void* from, std::size_t size) { bytes_.append(static_cast<const char*>(from), size); }
  void Text(std::string_view text) {
    std::size_t length = text.size();
    for (; length > 127; length >>= 7) Put(static_cast<unsigned char>(length | 128));
    Put(static_cast<unsigned char>(length));
    bytes_ += text;
  }
  std::string Take() { return std::move(bytes_); }

 private:
  std::string bytes_;
};

/// After the first fault it reads zeros and nothing more.
class Reader {
 public:
  explicit Reader(std::string_view bytes) : bytes_(bytes) {}

  void Get(void* to, std::size_t size) {
    std::memset(to, 0, size);
    if (!Has(size)) return;
    std::memcpy(to, bytes_.data(), size);
    bytes_.remove_prefix(size);
  }
  template <class T>
  T Get() {
    T value;
    Get(&value, sizeof value);
    return value;
  }
  std::string_view Text() {
    std::size_t length = 0;
    for (unsigned shift = 0; shift < 35; shift += 7) {
      const auto part = Get<unsigned char>();
      length |= static_cast<std::size_t>(part & 127) << shift;
      if (part < 128) break;
    }
    if (!Has(length)) return {};
    const std::string_view text = bytes_.substr(0, length);
    bytes_.remove_prefix(length);
    return text;
  }
  template <class T>
  void Expect(T value, std::string_view what) {
    if (Get<T>() != value) Fail(what);
  }
  void Fail(std::string_view what) {
    if (fault_.empty()) fault_ = what;
    bytes_ = {};
  }
  const std::string& Fault() const { return fault_; }
  bool AtEnd() const { return bytes_.empty(); }

 private:
  bool Has(std::size_t size) {
    if (size <= bytes_.size()) return true;
    Fail("the file is cut off");
    return false;
  }

  std::string_view bytes_;
  std::string fault_;
};

void ReadValues(Reader& reader, const Member& member) {
  const auto count = static_cast<std::size_t>(member.length > 0 ? member.length : 1);
  auto* to = static_cast<char*>(member.values);
  for (std::size_t i = 0; i < count; ++i, to += SizeOf(member.kind)) {
    if (member.kind == Member::Kind::Bool) {
      const auto value = reader.Get<unsigned char>();
      if (value > 1) reader.Fail(member.name);
      *to = static_cast<char>(value == 1);
    } else if (member.kind == Member::Kind::Float) {
      const auto value = reader.Get<float>();
      if (!std::isfinite(value)) reader.Fail(member.name);
      std::memcpy(to, &value, sizeof value);
    } else {
      const auto value = reader.Get<std::int32_t>();
      if (member.members) {
        const std::string_view name = member.members->Name(value);
        if (name.empty() || name == "LENGTH") reader.Fail(member.name);
      }
      std::memcpy(to, &value, sizeof value);
    }
  }
}

}  // namespace

std::string Encode(std::string_view recordClass, const std::vector<Member>& members) {
  Writer writer;
  writer.Put(Part::Header);
  for (const std::int32_t number : {kRecord, -1, 1, 0}) writer.Put(number);  // root, no header, version 1.0
  writer.Put(Part::Library);
  writer.Put(kLibrary);
  writer.Text(kProgram);

  writer.Put(Part::Class);
  writer.Put(kRecord);
  writer.Text(recordClass);
  writer.Put(static_cast<std::int32_t>(members.size()));
  for (const Member& member : members) writer.Text(member.name);
  for (const Member& member : members) writer.Put(HoldsOf(member));
  for (const Member& member : members) writer.Put(member.kind);
  writer.Put(kLibrary);

  std::int32_t row = kFirstRow;
  for (const Member& member : members) {
    if (HoldsOf(member) == Holds::Single) {
      writer.Put(member.values, SizeOf(member));
    } else {
      writer.Put(Part::Reference);
      writer.Put(row++);
    }
  }
  row = kFirstRow;
  for (const Member& member : members) {
    if (HoldsOf(member) == Holds::Single) continue;
    writer.Put(Part::Row);
    writer.Put(row++);
    writer.Put(static_cast<std::int32_t>(member.length));
    writer.Put(member.kind);
    writer.Put(member.values, SizeOf(member));
  }
  writer.Put(Part::End);
  return writer.Take();
}

std::string Decode(std::string_view bytes, std::string_view recordClass, const std::vector<Member>& members) {
  Reader reader(bytes);
  reader.Expect(Part::Header, "no save file");
  for (const std::int32_t number : {kRecord, -1, 1, 0}) reader.Expect(number, "no save file");
  reader.Expect(Part::Library, "no save file");
  reader.Expect(kLibrary, "no save file");
  reader.Text();  // an earlier installation may have had another name

  reader.Expect(Part::Class, "no record");
  reader.Expect(kRecord, "no record");
  if (reader.Text() != recordClass) reader.Fail("another record");
  reader.Expect(static_cast<std::int32_t>(members.size()), "other members");
  for (const Member& member : members) {
    if (reader.Text() != member.name) reader.Fail("other members");
  }
  for (const Member& member : members) reader.Expect(HoldsOf(member), "other members");
  for (const Member& member : members) reader.Expect(member.kind, "other members");
  reader.Expect(kLibrary, "other members");

  std::int32_t row = kFirstRow;
  for (const Member& member : members) {
    if (HoldsOf(member) == Holds::Single) {
      ReadValues(reader, member);
    } else {
      reader.Expect(Part::Reference, member.name);
      reader.Expect(row++, member.name);
    }
  }
  row = kFirstRow;
  for (const Member& member : members) {
    if (HoldsOf(member) == Holds::Single) continue;
    reader.Expect(Part::Row, member.name);
    reader.Expect(row++, member.name);
    reader.Expect(static_cast<std::int32_t>(member.length), member.name);
    reader.Expect(member.kind, member.name);
    ReadValues(reader, member);
  }
  reader.Expect(Part::End, "the file has no end");
  if (!reader.AtEnd()) reader.Fail("more than one record");
  return reader.Fault();
}

}  // namespace GameSystem::Singleton::BinarySaveData::Codec
