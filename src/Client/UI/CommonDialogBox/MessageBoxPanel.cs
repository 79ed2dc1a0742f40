using Vantor.ABManager;

namespace Vantor.UI.CommonDialogBox;

/// <summary>A message to be read and closed.</summary>
public sealed class MessageBoxPanel : UIBase_Input
{
    public Action? OnCloseEvent { get; set; }

    public override AssetInfo GetSkinAssetInfo() => new("ui_commondialogbox_commonpanel.vantor_ab", "MessageBoxPanel.prefab");

    public override void OnCreate() => Controls.GetObjectComponent<Button>("Btn_Close")!.Clicked.Add(() => Close());

    public void SetText(string title, string text)
    {
        Controls.GetObjectComponent<Label>("TitleTxt")!.Text = title;
        Controls.GetObjectComponent<Label>("Text_Message")!.Text = text;
    }

    public override void OnClosed() => OnCloseEvent?.Invoke();
}
