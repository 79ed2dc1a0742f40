using Assets.Scripts.Sys.Arena;
using Vantor.Game.Map;
using Vantor.Game.WorldMap;
using Vantor.Sys.Chat;
using Vantor.Sys.Friend;
using Vantor.UI.Arena.Peak;
using Vantor.UI.ChatFriend;
using Vantor.UI.WorldMap;

namespace Vantor.UI.SimplePlayerInfo;

/// <content>The part of the card with the buttons to visit, chat, manage friends, and block or report a player.</content>
public sealed partial class SimplePlayerInfoPanel
{
    private const int _playerIsOfflineText = 93013;
    private const int _reportedText = 55;
    private const int _removeFriendQuestionText = 93039;
    private const int _blockQuestionText = 93040;
    private const int _cantVisitText = 679018;
    private const int _leavePeakArenaText = 509010;

    /// <summary>Whether the player can visit the other player's island now.</summary>
    private bool CanVisit => _type != ModuleType.Rank && GetVisitRefusal() == 0;

    /// <summary>Whether a feature is open. If not, tells the player what is missing.</summary>
    private static bool CheckFeatureOrExplain(FunctionOpenType feature) => PlayerSys.GetInstance().CheckFunctionOrExplain(feature);

    private void InitButtons()
    {
        Controls.OnClick("Btn_Home", Visit);
        Controls.OnClick("Btn_Chat", Chat);
        Controls.OnClick("Btn_Friend", () =>
        {
            if (CheckFeatureOrExplain(Feature.Friends))
            {
                FriendSys.GetInstance().RequestAddFriend(_userId);
                Close();
            }
        });
        Controls.OnClick("Btn_Unfriend", () => AskToConfirm(_removeFriendQuestionText, _roleInfo!.Name, FriendSys.GetInstance().RequestRemoveFriend));
        Controls.OnClick("Btn_Block", () =>
        {
            if (CheckFeatureOrExplain(Feature.Friends))
            {
                AskToConfirm(_blockQuestionText, _roleInfo!.Name, FriendSys.GetInstance().RequestAddBlackList);
            }
        });
        Controls.OnClick("Btn_UnBlock", () =>
        {
            FriendSys.GetInstance().RequestRemoveBlackList(_userId);
            Close();
        });
        Controls.OnClick("Btn_Report", () => Toast(_reportedText)); // nothing is sent, because the server has no message for reports
        Controls.OnClick("Btn_More", () => Controls.Get("More").SetActive(!Controls.Get("More").ActiveSelf));
    }

    /// <summary>
    /// Returns the id of the text that says why the player can't visit other islands now; 0 if visits are possible. Visits are possible only from views
    /// that lead back to the player's own island.
    /// </summary>
    private static int GetVisitRefusal()
    {
        if (WorldUIUtil.singleton.IsPVP(PlayerSys.OwnId, showTips: false))
        {
            return SharedTexts.YouAcceptDuels;
        }
        if (WorldUIUtil.singleton.IsBorderlandMatching(showTips: false))
        {
            return SharedTexts.WaitsForBorderland;
        }
        if (TeamController.singleton.IsTeamFollowState(PlayerSys.OwnId))
        {
            return SharedTexts.NotWhileFollowing;
        }
        if (RealTimeArenaSys.GetInstance().matchState || UIMgr.instance.PanelOpened<ArenaPeakViewPanel>())
        {
            return _leavePeakArenaText;
        }
        return CameraMove.CanReturnHomeFrom(SceneController.CurView) ? 0 : _cantVisitText;
    }

    private void Visit()
    {
        if (_type == ModuleType.Rank) // opened from a ranking that allows neither visits nor chats
        {
            return;
        }
        if (GetVisitRefusal() is not 0 and var reason)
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
        if (_type == ModuleType.Rank || !CheckFeatureOrExplain(Feature.Chat))
        {
            return;
        }
        if (!_roleInfo!.OnlineFlag)
        {
            Toast(_playerIsOfflineText);
            return;
        }
        Close();
        ChatFriendUIMgr.instance?.OpenChatPanel(ChannelType.PrivateChat, _userId, _roleInfo.Name, _roleInfo.Face);
    }

    /// <summary>Closes the card and asks the player to confirm an action.</summary>
    private void AskToConfirm(int question, string name, Action<ulong> act)
    {
        var user = _userId;
        MessagePanelMgr.GetInstance().Ask(Text(question, Label.Escape(name)), () => act(user));
        Close();
    }
}
