using AccountMsg;
using Assets.Scripts.Sys.Arena;
using Assets.Scripts.Sys.Guild;
using Google.Protobuf;
using GuildMsg;
using HeroMsg;
using RewardBarMsg;
using Vantor.Net;
using Vantor.Net.Msg.ProtoBuf;
using Vantor.Sys.Hero;
using Vantor.UI.CommonDialogBox;

namespace Vantor.Tests.Core;

/// <summary>Tests that data from a faulty or hostile server doesn't make the game stand still.</summary>
public sealed class ExtremeDataTests : IDisposable
{
    /// <summary>A count, level or id that is far too high.</summary>
    private const int _extreme = 30_000_000;
    private const int _maxMilliseconds = 3000;

    private readonly TestGame _game = TestGame.Playing();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Extreme_counts_cost_neither_memory_nor_time()
    {
        const long maxBytes = 100_000_000;
        var (start, bytes) = (ThreadClock.Milliseconds, GC.GetAllocatedBytesForCurrentThread());

        Receive(new MSG_DBSERVER_HEROINFO { MaxResonanceSlot = _extreme });
        Assert.Equal(SchemeMgr.singleton.GetHeroResonateInfoMgr().GetHeroResonateInfo().SumSeat, HeroSyncSys.GetInstance().Slots.Count);

        Receive(new MSG_RESP_REWARD_BAR_LOAD { SlotNum = _extreme });
        Assert.InRange(RewardBarSys.GetInstance().slotNum, 1, 10);

        // The id of a layout of the guild's territory is its position in a list. This list must not grow to hold an extreme id.
        Receive(new MSG_RESP_GET_LAYOUT { CurLayoutId = 1 }); // loads the layouts; without them, the next message would be ignored
        Receive(new MSG_RESP_SAVE_LAYOUT { Data = new BUILD_LAYOUT { Id = _extreme } });
        Assert.True(GuildBuildingSys.GetInstance().LayoutDataLoaded);

        Receive(new MSG_UPDATE_ACCOUNT_LEVEL { Level = _extreme });
        _game.Pass(1);

        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - bytes, 0, maxBytes);
        Assert.InRange(ThreadClock.Milliseconds - start, 0, _maxMilliseconds);
    }

    [Theory]
    [InlineData("<style>")]
    [InlineData("<h1 ")]
    [InlineData("<title>")]
    public void Web_page_with_many_unclosed_tags_opens(string tag)
    {
        const int pageLength = 400_000;
        var page = Path.Combine(Folders.Data, "page.html");
        File.WriteAllText(page, string.Concat(Enumerable.Repeat(tag, pageLength / tag.Length)));
        var start = ThreadClock.Milliseconds;

        UIMgr.instance.OpenPanel<CustomWebPanel>().OpenUrl(new Uri(page).AbsoluteUri);
        _game.Until(() => _game.TextOf("Text_Page") != "..."); // the panel shows "..." until it has read the page

        Assert.InRange(ThreadClock.Milliseconds - start, 0, _maxMilliseconds);
    }

    /// <summary>Hands a message to the game, as if it came from the server.</summary>
    private static void Receive(IMessage message) =>
        NetManager.GetInstance().BuiltIn_DoRespMsg(new ProtobufContainer(MsgBinding.IdOf(message.GetType()), message.ToByteArray()));
}
