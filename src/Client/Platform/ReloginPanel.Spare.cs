namespace Vantor.UI.Account;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class ReloginPanel
{
    public void HideClose() => Controls.Get("Btn_Close").SetActive(false);
}
