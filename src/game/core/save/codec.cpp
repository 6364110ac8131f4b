#include "codec.h"

#include <algorithm>
#include <bit>
#include <cmath>
#include <cstdint>
#include <cstring>

#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/names/stage.h"

namespace game::save {

namespace {

static_assert(std::endian::native == std::endian::little, "the format is little-endian");

// The numbers are those of the format: the parts of a file, and whether a member is a single value or a row.
enum class Part : unsigned char { Header = 0, Class = 5, Reference = 9, End = 11, Library = 12, Row = 15 };
enum class Holds : unsigned char { Single = 0, Row = 7 };

constexpr std::int32_t kRecord = 1, kLibrary = 2, kFirstRow = 3;  // each object in a file has a number
constexpr std::string_view kProgram = "Ashdrift";

std::size_t SizeOf(ValueKind kind) { return kind == ValueKind::Bool ? 1 : 4; }
std::size_t SizeOf(const Member& member) {
  return SizeOf(member.Kind) * static_cast<std::size_t>(member.Length > 0 ? member.Length : 1);
}

class Writer {
 public:
  template <class T>
  void Put(T value) {
    bytes_.append(reinterpret_cast<const char*>(&value), sizeof value);
  }
  void Put(std::string_view bytes) { bytes_ += bytes; }
  /// The length comes first, with seven bits in each byte. The eighth bit tells that another byte follows.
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

  /// The next bytes, or none when there are not so many.
  std::string_view Take(std::size_t size) {
    if (size > bytes_.size()) Fail("the file is cut off");
    const std::string_view taken = bytes_.substr(0, size);
    bytes_.remove_prefix(taken.size());
    return taken;
  }
  template <class T>
  T Get() {
    T value{};
    Take(sizeof value).copy(reinterpret_cast<char*>(&value), sizeof value);
    return value;
  }
  std::string_view Text() {
    std::size_t length = 0;
    for (unsigned shift = 0; shift < 35; shift += 7) {
      const auto part = Get<unsigned char>();
      length |= static_cast<std::size_t>(part & 127) << shift;
      if (part < 128) break;
    }
    return Take(length);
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
  std::string_view bytes_;
  std::string fault_;
};

/// Items, gifts and stages that only a later version of the game knows keep their numbers. Any other number without a
/// name becomes 0, which is `NONE`. So does `LENGTH`, which only counts the names.
std::int32_t ToKnown(const Member& member, std::int32_t value) {
  if (!member.Names) return value;
  const std::string_view name = member.Names->Name(value);
  const bool mayBeNewer = member.Names == &engine::NamesOf<ItemName>() || member.Names == &engine::NamesOf<Gift>() ||
                          member.Names == &engine::NamesOf<Stage>();
  return name == "LENGTH" || (name.empty() && (value < 0 || !mayBeNewer)) ? 0 : value;
}

void ReadValues(Reader& reader, const Member& member, std::size_t count) {
  auto* to = static_cast<char*>(member.Values);
  for (std::size_t i = 0; i < count; ++i, to += SizeOf(member.Kind)) {
    if (member.Kind == ValueKind::Bool) {
      const auto value = reader.Get<unsigned char>();
      if (value > 1) reader.Fail(member.Name);
      *to = static_cast<char>(value == 1);
    } else if (member.Kind == ValueKind::Float) {
      const auto value = reader.Get<float>();
      if (!std::isfinite(value)) reader.Fail(member.Name);
      std::memcpy(to, &value, sizeof value);
    } else {
      const std::int32_t value = ToKnown(member, reader.Get<std::int32_t>());
      std::memcpy(to, &value, sizeof value);
    }
  }
}

/// A member as it is stored in a file.
struct StoredMember {
  std::string_view Name;
  Holds How{};
  ValueKind Kind{};
  const Member* Known = nullptr;  ///< null: only a later version of the game knows it
};

void ReadMember(Reader& reader, const StoredMember& stored, std::size_t count, std::vector<UnknownMember>& rest) {
  const std::size_t length = stored.Known ? static_cast<std::size_t>(std::max(stored.Known->Length, 1)) : 0;
  if (stored.Known) ReadValues(reader, *stored.Known, std::min(count, length));
  if (count <= length) return;
  const std::string_view values = reader.Take((count - length) * SizeOf(stored.Kind));
  rest.push_back({std::string(stored.Name), stored.Kind, stored.How == Holds::Row, std::string(values)});
}

std::vector<StoredMember> ReadMembers(Reader& reader, const std::vector<Member>& members) {
  std::vector<StoredMember> stored;
  const auto count = reader.Get<std::int32_t>();
  for (std::int32_t i = 0; i < count && reader.Fault().empty(); ++i) stored.push_back({reader.Text()});
  for (StoredMember& one : stored) one.How = reader.Get<Holds>();
  for (StoredMember& one : stored) {
    one.Kind = reader.Get<ValueKind>();
    const auto known = std::ranges::find(members, one.Name, &Member::Name);
    if (known != members.end()) one.Known = &*known;
    const bool isLike =
        !one.Known || (one.Kind == one.Known->Kind && (one.How == Holds::Row) == (one.Known->Length > 0));
    const bool isKind = one.Kind == ValueKind::Bool || one.Kind == ValueKind::Int || one.Kind == ValueKind::Float;
    if (!isLike || !isKind || (one.How != Holds::Single && one.How != Holds::Row)) reader.Fail("other members");
  }
  return stored;
}

}  // namespace

std::string Encode(std::string_view recordClass, const std::vector<Member>& members,
                   const std::vector<UnknownMember>& rest) {
  struct Piece {
    std::string_view Name;
    ValueKind Kind;
    bool IsRow;
    std::string_view Values, More;
  };
  std::vector<Piece> pieces;
  for (const Member& member : members) {
    const auto more = std::ranges::find(rest, member.Name, &UnknownMember::Name);
    pieces.push_back({member.Name, member.Kind, member.Length > 0,
                      std::string_view(static_cast<const char*>(member.Values), SizeOf(member)),
                      more == rest.end() ? std::string_view() : more->Values});
  }
  for (const UnknownMember& one : rest) {
    if (std::ranges::find(members, one.Name, &Member::Name) != members.end()) continue;
    pieces.push_back({one.Name, one.Kind, one.IsRow, one.Values, {}});
  }

  Writer writer;
  writer.Put(Part::Header);
  for (const std::int32_t number : {kRecord, -1, 1, 0}) writer.Put(number);  // root, no header, version 1.0
  writer.Put(Part::Library);
  writer.Put(kLibrary);
  writer.Text(kProgram);

  writer.Put(Part::Class);
  writer.Put(kRecord);
  writer.Text(recordClass);
  writer.Put(static_cast<std::int32_t>(pieces.size()));
  for (const Piece& piece : pieces) writer.Text(piece.Name);
  for (const Piece& piece : pieces) writer.Put(piece.IsRow ? Holds::Row : Holds::Single);
  for (const Piece& piece : pieces) writer.Put(piece.Kind);
  writer.Put(kLibrary);

  std::int32_t row = kFirstRow;
  for (const Piece& piece : pieces) {
    if (piece.IsRow) {
      writer.Put(Part::Reference);
      writer.Put(row++);
    } else {
      writer.Put(piece.Values);
    }
  }
  row = kFirstRow;
  for (const Piece& piece : pieces) {
    if (!piece.IsRow) continue;
    writer.Put(Part::Row);
    writer.Put(row++);
    writer.Put(static_cast<std::int32_t>((piece.Values.size() + piece.More.size()) / SizeOf(piece.Kind)));
    writer.Put(piece.Kind);
    writer.Put(piece.Values);
    writer.Put(piece.More);
  }
  writer.Put(Part::End);
  return writer.Take();
}

std::string Decode(std::string_view bytes, std::string_view recordClass, const std::vector<Member>& members,
                   std::vector<UnknownMember>& rest) {
  Reader reader(bytes);
  reader.Expect(Part::Header, "no save file");
  for (const std::int32_t number : {kRecord, -1, 1, 0}) reader.Expect(number, "no save file");
  reader.Expect(Part::Library, "no save file");
  reader.Expect(kLibrary, "no save file");
  reader.Text();  // the name of the program that wrote it, whatever it was

  reader.Expect(Part::Class, "no record");
  reader.Expect(kRecord, "no record");
  if (reader.Text() != recordClass) reader.Fail("another record");
  const std::vector<StoredMember> stored = ReadMembers(reader, members);
  reader.Expect(kLibrary, "other members");

  std::int32_t row = kFirstRow;
  for (const StoredMember& one : stored) {
    if (one.How == Holds::Single) {
      ReadMember(reader, one, 1, rest);
    } else {
      reader.Expect(Part::Reference, one.Name);
      reader.Expect(row++, one.Name);
    }
  }
  row = kFirstRow;
  for (const StoredMember& one : stored) {
    if (one.How == Holds::Single) continue;
    reader.Expect(Part::Row, one.Name);
    reader.Expect(row++, one.Name);
    const auto count = reader.Get<std::int32_t>();
    if (count < 0) reader.Fail(one.Name);
    reader.Expect(one.Kind, one.Name);
    ReadMember(reader, one, static_cast<std::size_t>(std::max(count, 0)), rest);
  }
  reader.Expect(Part::End, "the file has no end");
  if (!reader.AtEnd()) reader.Fail("more than one record");
  return reader.Fault();
}

}  // namespace game::save
