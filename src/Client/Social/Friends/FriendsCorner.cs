using Vantor.Sys.Friend;

namespace Vantor.UI.Main;

/// <summary>The friends' part of the main screen: red dots for applications and uncollected points, and the button for helping friends.</summary>
public sealed class FriendsCorner : MainCorner
{
    private RedPoint _redPointFriend = null!;
    private RedPoint _redPointHelp = null!;

    protected override void Created()
    {
        _redPointFriend = RedPointCreator.singleton.CreateRedPoint("Friend", Controls.Get("RedPoint_Friend"));
        _redPointHelp = RedPointCreator.singleton.CreateRedPoint("FriendHelp", Controls.Get("RedPoint_FriendHelp"));
        Controls.OnClick("Btn_FriendHelp", static () => FriendSys.GetInstance().RequestHandleHelp(0));
        RefreshFriendRedPoint();
        RefreshFriendHelpBtn();
        FriendSys.GetInstance().InitData();
        this.Hear(SysMessageTypes.SMT_Friend_OnLoad, RefreshFriendRedPoint);
        this.Hear(SysMessageTypes.SMT_Friend_OnLoad, RefreshFriendHelpBtn);
        this.Hear(SysMessageTypes.SMT_Friend_ApplyChanged, RefreshFriendRedPoint);
        this.Hear(SysMessageTypes.SMT_Friend_PointStateChanged, RefreshFriendRedPoint);
        this.Hear(SysMessageTypes.SMT_Friend_HelpStateChanged, RefreshFriendHelpBtn);
        this.Hear<ulong>(SysMessageTypes.SMT_Friend_OnHandleHelp, static friend =>
        {
            if (friend == 0) // all friends at once, by the button on this screen
            {
                Toast(SharedTexts.ThanksForHelp);
            }
        });
    }

    private void RefreshFriendRedPoint()
    {
        var friends = FriendSys.GetInstance();
        _redPointFriend.RefreshRedPointNum((friends.canGetFriendPoint ? 1 : 0) + friends.applicationDic.Count);
    }

    /// <summary>Shows the help button as long as friends ask for help.</summary>
    private void RefreshFriendHelpBtn()
    {
        var asking = FriendSys.GetInstance().recvHelpUserIds.Count;
        Controls.Get("Btn_FriendHelp").SetActive(asking > 0);
        _redPointHelp.RefreshRedPointNum(asking);
    }
}
