using Vantor.Sys.Friend;

namespace Vantor.UI.Main;

/// <summary>The friends' part of the main screen: red dots, and the button for helping friends.</summary>
public sealed class FriendsCorner : MainCorner
{
    private static FriendSys Friends => FriendSys.GetInstance();

    protected override void Created()
    {
        Controls.ShowCount("RedPoint_Friend", static () => (Friends.canGetFriendPoint ? 1 : 0) + Friends.applicationDic.Count);
        Controls.ShowCount("RedPoint_FriendHelp", static () => Friends.recvHelpUserIds.Count);
        Controls.OnClick("Btn_FriendHelp", static () => Friends.RequestHandleHelp(0)); // 0: helps all friends who ask
        RefreshFriendHelpBtn();
        Friends.InitData();
        this.Hear(SysMessageTypes.SMT_Friend_OnLoad, RefreshFriendHelpBtn);
        this.Hear(SysMessageTypes.SMT_Friend_HelpStateChanged, RefreshFriendHelpBtn);
        this.Hear<ulong>(SysMessageTypes.SMT_Friend_OnHandleHelp, static friend =>
        {
            if (friend == 0) // all friends at once, by the button on this screen
            {
                Toast(SharedTexts.ThanksForHelp);
            }
        });
    }

    /// <summary>Shows the help button as long as friends ask for help.</summary>
    private void RefreshFriendHelpBtn() => Controls.Get("Btn_FriendHelp").SetActive(Friends.recvHelpUserIds.Count > 0);
}
