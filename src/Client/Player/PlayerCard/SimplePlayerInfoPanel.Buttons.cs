using Assets.Scripts.Sys.Arena;
using Vantor.Game.Map;
using Vantor.Game.WorldMap;
using Vantor.Sys.Chat;
using Vantor.Sys.Friend;
using Vantor.UI.Arena.Peak;
using Vantor.UI.ChatFriend;
using Vantor.UI.WorldMap;

namespace Vantor.UI.SimplePlayerInfo;

/// <summary>The part of the card with the buttons to visit, chat, manage friends, and block or report a player.</summary>
public sealed partial class SimplePlayerInfoPanel
{
    private const int _isOffline = 93013;
    private const int _reported = 55;
    private const int _removeFriend = 93039;
    private const int _block = 93040;
    private const int _notFromHere = 679018;
    private const int _duels = 306108;
    private const int _waitsForBorderland = 310010;
    private const int _isInPeakArena = 509010;

    private bool CanVisit => _type != ModuleType.Rank && WhyNoVisit() == 0;

    private static bool IsOpen(FunctionOpenType feature) => PlayerSys.GetInstance().AskForFunction(feature);

    private void InitButtons()
    {
        Controls.OnClick("Btn_Home", Visit);
        Controls.OnClick("Btn_Chat", Chat);
        Controls.OnClick("Btn_Friend", () =>
        {
            if (IsOpen(FunctionOpenType.好友))
            {
                FriendSys.GetInstance().RequestAddFriend(_userId);
                Close();
            }
        });
        Controls.OnClick("Btn_Unfriend", () => Ask(_removeFriend, _roleInfo!.Name, FriendSys.GetInstance().RequestRemoveFriend));
        Controls.OnClick("Btn_Block", () =>
        {
            if (IsOpen(FunctionOpenType.好友))
            {
                Ask(_block, _roleInfo!.Name, FriendSys.GetInstance().RequestAddBlackList);
            }
        });
        Controls.OnClick("Btn_UnBlock", () =>
        {
            FriendSys.GetInstance().RequestRemoveBlackList(_userId);
            Close();
        });
        Controls.OnClick("Btn_Report", () => Toast(_reported));
        Controls.OnClick("Btn_More", () => Controls.Get("More").SetActive(!Controls.Get("More").ActiveSelf));
    }

    /// <summary>
    /// Returns the id of the text that says why the player can't visit other islands now; 0 if visits are possible. They are possible only from views
    /// that lead back to the player's own island.
    /// </summary>
    private static int WhyNoVisit() => WorldUIUtil.singleton.IsPVP(PlayerSys.OwnId, showTips: false) ? _duels
        : WorldUIUtil.singleton.IsBorderlandMatching(showTips: false) ? _waitsForBorderland
        : TeamController.singleton.IsTeamFollowState(PlayerSys.OwnId) ? SharedTexts.FollowsCaptain
        : RealTimeArenaSys.GetInstance().matchState || UIMgr.instance.PanelOpened<ArenaPeakViewPanel>() ? _isInPeakArena
        : CameraMove.HasWayHome(SceneController.CurView) ? 0 : _notFromHere;

    private void Visit()
    {
        if (_type == ModuleType.Rank)
        {
            return;
        }
        if (WhyNoVisit() is not 0 and var reason)
        {
            Toast(reason);
            return;
        }
        var owner = _userId;
        UIMgr.instance.CloseAll();
        VisitorSceneController.GetInstance().Visit(owner);
    }

    private void Chat()
    {
        if (_type == ModuleType.Rank || !IsOpen(FunctionOpenType.聊天))
        {
            return;
        }
        if (!_roleInfo!.OnlineFlag)
        {
            Toast(_isOffline);
            return;
        }
        Close();
        ChatFriendUIMgr.instance?.OpenChatPanel(ChannelType.PrivateChat, _userId, _roleInfo.Name, _roleInfo.Face);
    }

    /// <summary>Closes the card and asks the player to confirm an action.</summary>
    private void Ask(int question, string name, Action<ulong> act)
    {
        var user = _userId;
        MessagePanelMgr.GetInstance().Ask(Text(question, Label.Escape(name)), () => act(user));
        Close();
    }
}
