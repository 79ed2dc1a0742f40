using System.Reflection;
using static Vantor.Data.Language.GameTexts;

namespace Vantor.Tests.Player;

/// <content>Tests of code that nothing calls yet.</content>
public sealed partial class AccountTests
{
    [Fact]
    public void Third_party_accounts_are_refused()
    {
        _game.WaitForIsland();
        var calls = Answers.Record(out var callback);
        var helper = new VantorSDKHelper(callback);
        helper.BindByFacebookAccount("anna");
        _game.Until(() => calls.Count == 1);
        helper.SwitchLoginByFacebookAccount("anna");
        _game.Until(() => calls.Count == 2);
        Assert.Equal(["BindFBCallback 4", "SwitchFBCallback 3"], calls); // 4 and 3 stand for a failure
    }

    [Fact]
    public void Account_panel_says_why_a_third_party_account_was_not_linked()
    {
        _game.WaitForIsland();
        OpenAccount();
        // The panel shows a text for the results 1 (the account belongs to another player) and 2 (failure).
        foreach (var (result, text) in (ReadOnlySpan<(int, int)>)[(1, 92604), (2, 92605)])
        {
            SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_PLATE_BindFB_Callback, result, null);
            _game.Until(() => _game.IsShown("MessageBoxPanel(Clone)"), "the message");
            Assert.Equal(Text(text), _game.TextOf("MessageBoxPanel(Clone)/Text_Message"));
            _game.Press("MessageBoxPanel(Clone)/Btn_Close");
            _game.Until(() => !_game.IsShown("MessageBoxPanel(Clone)"), "the closing of the message");
        }
    }

    [Fact]
    public void SDK_runs_one_queued_action_per_frame()
    {
        _game.Until(static () => UIMgr.instance != null);
        var done = new List<int>();
        VantorSDKMain.Init(() => done.Add(0)); // calls the function when the SDK has started
        _game.Until(() => done.Count == 1);
        VantorSDKMain.Init(() => done.Add(1)); // calls the function at once, because the SDK has started
        Array.ForEach([2, 3], number => VantorSDKMain.Host.RunInMainThread(() => done.Add(number)));
        Assert.Equal([0, 1], done);
        _game.Pass(0.01);
        Assert.Equal([0, 1, 2], done);
    }

    /// <summary>Records the answers that the account SDK's helper gives through its callback.</summary>
    public class Answers : DispatchProxy
    {
        private readonly List<string> _calls = [];

        public static List<string> Record(out IVantorSDKHelp_Callback callback)
        {
            callback = Create<IVantorSDKHelp_Callback, Answers>();
            return ((Answers)callback)._calls;
        }

        protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
        {
            _calls.Add(string.Join(' ', [targetMethod!.Name, .. args!]));
            return null;
        }
    }
}
