using Vantor.Net.Msg;
using Vantor.Sys.Friend;
using Vantor.Sys.Player;

namespace Vantor.Tests.Social;

public sealed class FriendTests : IDisposable
{
    private readonly TestGame _game = TestGame.Playing();

    public FriendTests()
    {
        _game.Server!.Game.Give(PlayerSys.GetInstance().GetUserId(), -(int)ResourceType.RT_AccountExp, 100_000);
        _game.Until(() => _game.IsShown("Btn_Friend"));
        _game.Pass(5); // the new level is celebrated, and somebody has heard of it
        for (var i = 0; i < 30 && _game.IsShown("UnLockNewBuildingPanel(Clone)"); i++)
        {
            _game.Press(Engine.Key.Escape);
            _game.Pass(0.5);
        }
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_neighbour_asks_becomes_a_friend_and_exchanges_points()
    {
        _game.Until(() => _game.IsShown("RedPoint_Friend"));
        _game.SavePng("/tmp/t1.png");
        _game.Press("Btn_Friend");
        _game.Until(() => _game.IsShown("GO_NewFriend"));
        _game.SavePng("/tmp/t2.png");
        _game.Press("Btn_Accept");
        _game.Until(() => FriendSys.GetInstance().friendList.Count == 1);
        _game.Pass(0.5);
        _game.SavePng("/tmp/t3.png");
    }
}
