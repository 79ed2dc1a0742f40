using System.Text.Json.Nodes;
using ArenaMsg;
using Vantor.Data.Language;
using Vantor.LocalServices;
using Vantor.SDK;
using Vantor.Sys.Arena;
using Vantor.UI.Activity;
using Vantor.UI.Arena.SkyArena;
using Vantor.UI.CommonDialogBox;

namespace Vantor.Tests.Player;

/// <summary>Checks that players must agree before statistics about them are sent. Also tests the dialogs that ask for feedback and ratings.</summary>
public sealed partial class AgreementTests : IDisposable
{
    private readonly TestGame _game = new(hasAccounts: true) { ConfirmsLogin = false };

    /// <summary>Names of the statistics that the web services have received, such as "SIGN_UP".</summary>
    private IEnumerable<string> ReceivedStatistics => _game.Server!.Accounts.Events.Select(static text => (string)JsonNode.Parse(text)!["event"]!["name"]!);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Statistics_are_sent_only_with_consent()
    {
        _game.WaitForIsland();
        _game.Pass(5);
        Assert.False(_game.IsShown("AgreementSigningDialog(Clone)")); // the first login asks nothing
        RestartGame();
        _game.Until(() => _game.IsShown("AgreementSigningDialog(Clone)"), "the question");
        _game.Press(Key.Escape); // doesn't close the question
        _game.Pass(1);
        _game.Press("AgreementSigning.Signing.AgreementButton5");
        _game.Until(() => _game.TextOf("Text_Page").Contains("Help others"), "the agreement");
        Assert.Equal("Playing together", _game.TextOf("CustomWebPanel(Clone)/TitleTxt"));
        Assert.StartsWith("Be kind", _game.TextOf("Text_Page"));
        _game.Press("Btn_Close2");
        _game.Pass(1);

        _game.Server!.Accounts.SimulatedFault = static _ => WebFault.Failure;
        _game.Press("AgreementSigning.Signing.Sign");
        Answer("Btn_Ok"); // closes the error message
        Assert.True(_game.IsShown("AgreementSigningDialog(Clone)"));
        Assert.Empty(ReceivedStatistics);
        _game.Server.Accounts.SimulatedFault = null;
        _game.Press("AgreementSigning.Signing.Sign");
        _game.Until(() => ReceivedStatistics.Contains("SIGN_UP"), "the statistics");
        RestartGame();

        _game.Press("Btn_Setting");
        ReadAgreementFromList();
        _game.Press("Button_Consent");
        _game.Until(() => _game.IsShown("Button_Disagre"), "the signed agreement");
        _game.Press("Button_Disagre");
        _game.Press("Btn_Cancel"); // cancels the withdrawal
        _game.Until(() => !_game.IsShown("AgreementPanel(Clone)"), "the closing of the agreement");
        Assert.True(Consent.IsGiven);
        _game.Press("Button_Consent");
        _game.Until(() => _game.IsShown("Button_Disagre"), "the signed agreement");
        _game.Press("Button_Disagre");
        _game.Press("Btn_Ok");
        _game.Until(() => !Consent.IsGiven, "the withdrawal");

        // If the agreement can't be loaded, the player gets a message.
        object? message = null;
        using var subscription = SysMessageMgr.GetInstance().Listen(SysMessageTypes.SMT_ShowMessage, (_, text) => message = text);
        _game.Server.Accounts.SimulatedFault = static _ => WebFault.Failure;
        _game.Pass(1);
        _game.Press("Button_Consent");
        _game.Until(() => message != null, "the refusal");

        _game.Server.Accounts.SimulatedFault = null;
        _game.Press("Button_Consent");
        Answer("Button_Agree");
        _game.Until(() => Consent.IsGiven, "the consent");
    }

    [Fact]
    public void Question_about_agreements_waits_for_the_main_screen()
    {
        _game.WaitForIsland();
        _game.ReachLevel(5);
        _game.Server!.Game.ChangePlayer(PlayerSys.OwnId, static player => player.Expedition.Data.NoviceDuplicateIndex = 2); // both training battles are won, so the event centre opens at the start
        _game.Restart();
        _game.Until(static () => UIMgr.instance != null && UIMgr.instance.PanelOpened<ActivityBasePanel>(), "the event centre, which opens by itself");
        _game.Pass(5);
        Assert.False(_game.IsShown("AgreementSigningDialog(Clone)"));
        _game.ClosePanels();
        _game.Until(() => _game.IsShown("AgreementSigningDialog(Clone)"), "the question");
    }

    [Fact]
    public void Question_about_agreements_follows_a_change_of_language()
    {
        _game.WaitForIsland();
        ChangeLanguage(5); // traditional Chinese
        _game.Until(() => _game.IsShown("AgreementSigningDialog(Clone)"), "the question");
        Assert.Equal("繼續遊戲之前", _game.TextOf("AgreementSigning.Signing.Tilte"));
        Answer("AgreementSigning.Signing.Sign");
        ChangeLanguage(2); // English
        _game.Pass(5);
        Assert.Equal((true, false), (Consent.IsGiven, _game.IsShown("AgreementSigningDialog(Clone)")));

        PlateformInterface.GetInstance().GetPlateformInterface().TerminateAgreements();
        _game.Until(() => !Consent.IsGiven, "the withdrawal");
        ChangeLanguage(5);
        Assert.False(Consent.IsGiven);
        _game.Until(() => _game.IsShown("AgreementSigningDialog(Clone)"), "the question");

        void ChangeLanguage(int id)
        {
            PlayerSys.GetInstance().RequestUpdateLanguage((uint)id);
            _game.Until(() => GameStringMgr.GetInstance().CurLanguageId == id, "the other language");
            _game.WaitForIsland();
        }
    }

    [Fact]
    public void Player_is_asked_for_feedback_after_arena_progress()
    {
        _game.WaitForIsland();
        ShowRaidResult(80);
        Assert.False(_game.IsShown("Button_Unlike"));
        ShowRaidResult(GlobalInfo.ArenaPointTime); // from this number of points on, the game asks for feedback
        Answer("Button_Unlike");
        Assert.False(_game.IsShown("Button_Rating")); // only for players who like the game
        Answer("Button_Suggest");
        _game.Type("InputField_Sugget", "More islands");
        Answer("Button_Submit");
        _game.Until(UIMgr.instance.PanelOpened<RewardInfo>, "the gems");
        PlateformInterface.GetInstance().AppRating();
        _game.Pass(1);
        Assert.False(_game.IsShown("Button_Unlike")); // the player is only asked once
    }

    [Fact]
    public void Agreement_dialogs_of_the_SDK_give_and_withdraw_consent()
    {
        _game.WaitForIsland();
        var agreements = ModulesManager.ShareInstance.GetAgreementSigningUI("asap"); // the mode in which the game asks for consent

        // The list of agreements closes with the back key or its button.
        agreements.ShowAssignedAgreements().Forget();
        _game.Until(() => _game.IsShown("AgreementSigning.List.Close"), "the list");
        _game.Pass(0.5);
        _game.Press(Key.Escape);
        _game.Until(() => !_game.IsShown("AgreementSigning.List.Close"), "the closing of the list");
        var observer = new Observer();
        agreements.LifeCycle = observer;
        agreements.ShowAssignedAgreements().Forget();
        Answer("AgreementSigning.List.Close");
        Assert.Equal(["prepared", "shown", "gone"], observer.Seen);

        // The player is asked to sign.
        var reports = new List<string>();
        agreements.InformIfMatch("asap", (error, status) => reports.Add($"{status!.Value} {error.Code}")).Forget();
        Answer("AgreementSigning.Signing.Sign");
        Assert.Equal(["ShouldRenew 0", "ShouldRenew 0"], reports); // reported when the question is shown, and again when it is answered
        Assert.True(Consent.IsGiven);

        // The player withdraws the consent. The first attempt fails, and the question stays open.
        agreements.ShowTermination().Forget();
        Answer("AgreementSigning.Signed.Disagree");
        _game.Server!.Accounts.SimulatedFault = static _ => WebFault.Failure;
        _game.Until(() => _game.IsShown("AgreementSigning.SignedConfirm.Disagree"), "the question");
        _game.Pass(0.5);
        _game.Press("AgreementSigning.SignedConfirm.Disagree");
        Answer("Btn_Ok"); // closes the error message
        _game.Server.Accounts.SimulatedFault = null;
        Answer("AgreementSigning.SignedConfirm.Disagree");
        _game.Until(() => !Consent.IsGiven, "the withdrawal");
    }

    [Fact]
    public void Rating_dialogs_of_the_SDK_lead_to_the_app_store_or_a_feedback_form()
    {
        const string storeNotOpened = "310104--1"; // an error code and the code of its cause
        _game.WaitForIsland();
        var result = "";
        OfferStore().Forget();
        Answer("AppRatingMinimizedDialog.Cancel");
        Assert.Equal(storeNotOpened, result);

        VantorAppRatingUI.Ask(new(VantorAppRatingMode.Standard)).Forget();
        Answer("AppRatingStandardDialog.Unlike");
        Answer("AppRatingStandardNegativeDialog.Confirm");
        _game.Until(() => _game.IsShown("AppRatingStandardNegativeSubmitDialog.Rating4"), "the form");
        _game.Pass(0.5);
        _game.Press("AppRatingStandardNegativeSubmitDialog.Confirm"); // can't be sent without a text
        _game.Press("AppRatingStandardNegativeSubmitDialog.Rating4");
        _game.Type("AppRatingStandardNegativeSubmitDialog.TextView", "More islands");
        Answer("AppRatingStandardNegativeSubmitDialog.Confirm");
        Answer("AppRatingStandardNegativeSubmitSuccessDialog.Confirm");

        async Task OfferStore() => result = (await new VantorMinimizedAppRating(new("Store", "", "")).GoRating()).GetReadableUniqueCode();
    }

    private void ReadAgreementFromList()
    {
        const string close = "AgreementSigning.List.Close";
        _game.Press("Button_Agreement");
        _game.Until(() => _game.IsShown(close), "the list");
        _game.Pass(0.5);
        _game.Press("AgreementSigning.List.AgreementButton3");
        _game.Until(() => _game.IsShown("CustomWebPanel(Clone)"), "the agreement");
        Assert.False(_game.IsShown(close));
        _game.Pass(0.5);
        _game.Press("CustomWebPanel(Clone)/Btn_Close2");
        Answer(close);
    }

    /// <summary>Shows the result of a raid after which the player has this number of points, and closes it.</summary>
    private void ShowRaidResult(int points)
    {
        const int gainedPoints = 30;
        _game.Server!.Game.Send(new MSG_DBSERVER_ARENA_PLUNDER_INFO { StartTime = (long)SysMgr.GetInstance().ServerTime_Second, SeasonPoint = points });
        _game.Until(() => PlunderArenaSys.GetInstance().SeasonPoint == points);
        UIMgr.instance.OpenPanel<SkyArena_GradePointChangePanel>().ShowPointChange(EM_ARENA_TYPE.EArenaPlunder, gainedPoints, isShow: false);
        _game.Press("Button_Bg");
        _game.Pass(1);
    }

    /// <summary>Waits for a dialog's button, presses it, and waits until it has disappeared.</summary>
    private void Answer(string button)
    {
        _game.Until(() => _game.IsShown(button), button);
        _game.Pass(0.5); // until the dialog has stopped moving
        _game.Press(button);
        _game.Until(() => !_game.IsShown(button), $"the end of {button}");
    }

    private void RestartGame()
    {
        _game.Restart();
        _game.WaitForIsland();
    }

    private sealed class Observer : VantorBehaviourLifeCycleInterface
    {
        public List<string> Seen { get; } = [];

        public void OnPrepared() => Seen.Add("prepared");

        public void OnShow() => Seen.Add("shown");

        public void OnDismiss() => Seen.Add("gone");
    }
}
