using AccountMsg;
using GmInterface;
using Vantor.Data.Scheme.Info;

namespace Vantor.Net.Tests;

/// <summary>Tests what players can change in their profile on the local game server.</summary>
public sealed class ProfileTests : IDisposable
{
    // Types of resources, which are also their positions in the player's list.
    private const int _gold = 1;
    private const int _gem = 2;

    private readonly Player _player = new();

    public void Dispose() => _player.Dispose();

    // Refusals: 2 too soon after the last change, 3 without a rename card, 4 for a taken name, 5 for forbidden characters, 6 for a wrong length.
    [Fact]
    public void Renaming_costs_a_card_and_has_a_waiting_time()
    {
        foreach (var (name, refusal) in new[] { ("x", 6), ("rowan ", 4), ("<b>Ida", 5), ("[b]Ida", 5), ("\u200B\u3164\u200D", 6), ("Ida", 0) })
        {
            Assert.Equal(refusal, _player.Ask(new MSG_REQUEST_CHANGE_NAME_CHECK { Name = name }, MSG_RESP_CHANGE_NAME_CHECK.Parser).RetCode);
        }
        Assert.Equal((0, "Ida"), Rename("Ida"));
        Assert.Equal(0, _player.Items[GlobalInfo.RenamingConsumption]);
        Assert.Equal((2, "Ida"), Rename("Eve"));
        _player.Clock.Pass(4 * 86_400);
        Assert.Equal((3, "Ida"), Rename("Eve"));
    }

    [Fact]
    public void Name_of_a_player_who_is_offline_is_taken()
    {
        const int taken = 4;
        Rename("Ida");
        _player.LogInAs(8);
        Assert.Equal((taken, "Newcomer"), Rename("ida"));
    }

    [Fact]
    public void Gems_buy_other_resources()
    {
        var (gems, gold) = (_player.Resources[_gem], _player.Resources[_gold]);
        Assert.Equal(0, Exchange(10));
        Assert.Equal((gems - 10, gold + (10 * GlobalInfo.GoldExchangeRate)), (_player.Resources[_gem], _player.Resources[_gold]));
        Assert.Equal(5, Exchange(1_000_000)); // too expensive
        Assert.Equal(1, Exchange(-5)); // not a valid amount
    }

    [Fact]
    public void Island_look_can_only_be_used_while_owned()
    {
        const int autumnSky = 3;
        const int autumnSkyItem = 5701;
        const int firstWayToPay = 1;
        Assert.Equal(2, UseLook(autumnSky)); // not unlocked
        _player.Give(autumnSkyItem, 1);
        var unlocked = _player.Ask(new MSG_REQUEST_ACTIVE_ISLAND_SKIN { IslandId = autumnSky, ListId = firstWayToPay }, MSG_RESP_ACTIVE_ISLAND_SKIN.Parser);
        Assert.Equal((0, (uint)autumnSky), (unlocked.RetCode, unlocked.ResAttr.KeyId));
        Assert.Equal(0, UseLook(autumnSky));
        _player.Clock.Pass(unlocked.ResAttr.ExpireTime - _player.Clock.Seconds + 1);
        Assert.Equal(2, UseLook(autumnSky));
    }

    [Theory]
    [InlineData(LANGUAGE_TYPE.LtEn, "你喜欢你的岛屿吗？", "礼物正在游戏里等你")]
    [InlineData(LANGUAGE_TYPE.LtTc, "你喜歡你的島嶼嗎？", "禮物正在遊戲裡等你")]
    public void Survey_is_in_English_and_the_players_kind_of_Chinese(LANGUAGE_TYPE language, string question, string thanks)
    {
        _player.Ask(new MSG_REQUEST_CHANGE_ACCOUNT_INFO { Type = EM_ACCOUNT_ATTR_TYPE.EAatLanguage, Value = new() { Uint32Val = (uint)language } }, MSG_RESP_CHANGE_ACCOUNT_INFO.Parser);
        Assert.Contains("How do you like your island?", Open(""));
        Assert.Contains(question, Open(""));
        Assert.Contains(thanks, Open("/thanks?like=3"));

        string Open(string page)
        {
            using var browser = new HttpClient();
            using var answer = browser.Send(new(HttpMethod.Get, _player.SurveyAddress + page));
            using var reader = new StreamReader(answer.Content.ReadAsStream());
            return reader.ReadToEnd();
        }
    }

    private (int, string) Rename(string name)
    {
        var answer = _player.Ask(new MSG_REQUEST_CHANGE_NAME { Name = name }, MSG_RESP_CHANGE_NAME.Parser);
        return (answer.RetCode, answer.Name);
    }

    private int Exchange(long gems) =>
        _player.Ask(new MSG_REQUEST_RESOURCE_TRANSFER { CostGemNum = gems, ToResourceType = _gold }, MSG_RESP_RESOURCE_TRANSFER.Parser).RetCode;

    private int UseLook(uint look) => _player.Ask(
        new MSG_REQUEST_CHANGE_ACCOUNT_INFO { Type = EM_ACCOUNT_ATTR_TYPE.EAatSkin, Value = new() { Uint32Val = look } },
        MSG_RESP_CHANGE_ACCOUNT_INFO.Parser).RetCode;
}
