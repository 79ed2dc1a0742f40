using Vantor.SDK;
using Vantor.UI.Account;

namespace Vantor.Tests.Player;

/// <content>Tests of code that nothing calls yet.</content>
public sealed partial class AgreementTests
{
    [Fact]
    public void Read_only_agreement_has_no_answer_buttons()
    {
        _game.WaitForIsland();
        var agreements = new VantorAgreementSigningFile("", "", "", "", Agreements: []);
        var texts = new VantorAgreementTerminationAlert(
            LocalizedTitle: "Papers", LocalizedCaption: "All of them", LocalizedActionDismiss: "Keep", LocalizedActionTerminate: "Take back");
        // ShowAgreementView hides the buttons for withdrawing the consent, which have the captions "Keep" and "Take back".
        UIMgr.instance.OpenPanel<AgreementPanel>().ShowAgreementView(new(agreements, texts));
        Assert.Equal("Papers", _game.TextOf("AgreementPanel(Clone)/Text_Title"));
        Assert.False(_game.IsShown("Button_Agree") || _game.IsShown("Button_Disagre"));
        _game.Press("AgreementPanel(Clone)/Btn_Close2");
        _game.Until(() => !_game.IsShown("AgreementPanel(Clone)"), "the closing of the agreement");
    }
}
