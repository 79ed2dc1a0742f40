namespace Vantor.UI.CommonDialogBox;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class BuyResourcePanel
{
    /// <summary>Asks the player to agree to a payment in gems.</summary>
    public void Show(string Msg, int GemNum, BuyResourcePanelCallback? Callback) => Show(Msg, ResourceType.RT_Gem, GemNum, Callback);
}
