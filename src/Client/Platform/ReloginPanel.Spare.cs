namespace Vantor.UI.Account;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class ReloginPanel
{
    public void HideClose() => Controls.Get("Btn_Close").SetActive(false);
}
