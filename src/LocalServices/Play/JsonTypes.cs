using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using ChatMsg;
using MailMsg;

namespace Vantor.LocalServices;

/// <summary>
/// The types of saved and embedded JSON files. The build generates the code that reads and writes them, so that the first login is faster. Other types
/// work too, but more slowly.
/// </summary>
[JsonSourceGenerationOptions(GenerationMode = JsonSourceGenerationMode.Metadata)]
[JsonSerializable(typeof(AccountBook.SavedAccounts))]
[JsonSerializable(typeof(AgreementFile))]
[JsonSerializable(typeof(Calendar))]
[JsonSerializable(typeof(Chatter))]
[JsonSerializable(typeof(ClockState))]
[JsonSerializable(typeof(Dictionary<string, List<TALK_BEAN>>))]
[JsonSerializable(typeof(Dictionary<string, PagesServer.Page>))]
[JsonSerializable(typeof(Dictionary<uint, MAIL_INFO>))]
[JsonSerializable(typeof(Dictionary<ulong, MSG_PUSH_MAP_PLAYER_CASTLE_STATE>))]
[JsonSerializable(typeof(DrawChances))]
[JsonSerializable(typeof(JsonElement))]
[JsonSerializable(typeof(JsonObject))]
[JsonSerializable(typeof(List<Guild>))]
[JsonSerializable(typeof(List<MAIL_INFO>))]
[JsonSerializable(typeof(List<PlayerState>))]
[JsonSerializable(typeof(List<Team>))]
[JsonSerializable(typeof(Monsters.Record))]
[JsonSerializable(typeof(ShopStock[]))]
internal sealed partial class JsonTypes : JsonSerializerContext;
