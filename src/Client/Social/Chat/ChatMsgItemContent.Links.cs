using Vantor.Data.Scheme.Info;
using Vantor.Sys.Player;

namespace Vantor.UI.ChatFriend;

/// <summary>Where the links in messages lead. So far there are neither teams nor a world map, so that only their gates answer.</summary>
public sealed partial class ChatMsgItemContent
{
    private static readonly Dictionary<HrefType, (FunctionOpenType Feature, int WhyNot)> _gates = new()
    {
        [HrefType.Team] = (FunctionOpenType.组队, 410002),
        [HrefType.TeamTreasure] = (FunctionOpenType.组队, 410002),
        [HrefType.PK] = (FunctionOpenType.大地图, 410001),
        [HrefType.Guild] = (FunctionOpenType.联盟, 0),
        [HrefType.BorderlandMatch] = (FunctionOpenType.大地图, 410001),
    };

    private void FollowLink()
    {
        if (_data!.senderId == PlayerSys.GetInstance().GetUserId() || ChatMsgFactory.ReadHrefCode(_data.msgContent) is not var (type, _))
        {
            return;
        }
        if (_gates.TryGetValue(type, out var gate))
        {
            PlayerSys.GetInstance().CheckFunctionOpened(gate.Feature, ShowTip: true, gate.WhyNot);
        }
    }
}
