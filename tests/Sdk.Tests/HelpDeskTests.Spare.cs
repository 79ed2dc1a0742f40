namespace Vantor.SDK.Tests;

/// <content>Tests of code that nothing calls yet.</content>
public sealed partial class HelpDeskTests
{
    /// <summary>The SDK calls the help desk Parley.</summary>
    [Fact]
    public void Help_desk_opens_on_phones_and_gets_the_players_id()
    {
        var phone = new TestPhone();
        _player.Device.Phone = phone;
        var helpDesk = ParleyHybridHelper.ShareInstance;
        helpDesk.Show();
        helpDesk.Hide();
        helpDesk.bDialogMode = false; // the phone only has the dialog, so nothing opens
        helpDesk.Show();
        Assert.Equal(["help desk", "no help desk"], phone.Calls); // "no help desk" stands for the call of Hide

        var identity = new ParleyCompactProxy(VantorSession.currentSession, "game", ssoToken: "old");
        identity.SetSSToken("new");
        Assert.Equal((_player.Account, "game", "new"), (identity.GetVantorID(), identity.GetGameId(), identity.GetSSOTokenForWeb()));

        var unread = new List<int>();
        var callback = new ParleyUnreadMessageCountCallback(unread.Add);
        _player.Device.Finish(() => Task.Run(() => Array.ForEach([1, 0, 4], callback.OnResult))); // phones may call from another thread
        _player.Device.Finish(() => Tasks.Until(() => unread.Count == 3));
        Assert.Equal([1, 0, 4], unread);
    }
}
