namespace Vantor.UI.CommonDialogBox;

/// <summary>A message to be read and closed.</summary>
public sealed class MessageBoxPanel : UIBase_Input
{
    /// <summary>Called once, when the message has been closed or another has taken its place.</summary>
    private Action? OnCloseEvent;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.CommonDialogBox.CommonPanel.MessageBoxPanel_prefab;

    public override void OnCreate() => CloseWith("Btn_Close");

    public void Show(string title, string text, Action? closed)
    {
        Controls.Get<Label>("TitleTxt").Text = title;
        Controls.Get<Label>("Text_Message").Text = text;
        var former = OnCloseEvent;
        OnCloseEvent = closed;
        former?.Invoke();
    }

    public override void OnClosed()
    {
        base.OnClosed();
        OnCloseEvent?.Invoke();
    }
}
