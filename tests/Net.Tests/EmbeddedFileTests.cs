using MailMsg;
using Vantor.LocalServices;

namespace Vantor.Net.Tests;

/// <summary>Tests the files that are built into the local servers, such as their shops and mails.</summary>
public sealed class EmbeddedFileTests
{
    /// <summary>Reading throws an exception if a file has a member that its type doesn't have.</summary>
    [Fact]
    public void Files_have_no_unknown_members() => Assert.Multiple(
        static () => PlayerStore.ReadEmbedded<Calendar>("calendar.json"),
        static () => PlayerStore.ReadEmbedded<Chatter>("chatter.json"),
        static () => PlayerStore.ReadEmbedded<DrawChances>("draws.json"),
        static () => PlayerStore.ReadEmbedded<List<MAIL_INFO>>("global-mails.json"),
        static () => PlayerStore.ReadEmbedded<List<Guild>>("guilds.json"),
        static () => PlayerStore.ReadEmbedded<ShopStock[]>("shops.json"),
        static () => PlayerStore.ReadEmbedded<List<PlayerState>>("simulated-players.json"),
        static () => PlayerStore.ReadEmbedded<Dictionary<uint, MAIL_INFO>>("welcomes.json"));
}
