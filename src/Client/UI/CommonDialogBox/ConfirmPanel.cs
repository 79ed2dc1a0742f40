using Vantor.ABManager;

namespace Vantor.UI.CommonDialogBox;

/// <summary>A question with one or two buttons.</summary>
public sealed class ConfirmPanel : UIBase_Input
{
    private ConfirmPanelResult _Reslut;
    private object? _SrcObj;

    public enum ConfirmPanelResult
    {
        /// <summary>Closed by something else than its buttons, or another question took its place.</summary>
        NONE = 0,
        OK = 1,
        CANCEL = 2,
        CLOSE = 3,
    }

    public delegate void ConfirmPanelCallback(ConfirmPanelResult Result, object? SrcObj, bool ToggleOn);

    /// <summary>Called once, when the dialog has closed.</summary>
    public ConfirmPanelCallback? OnConfirmPanelCallback { get; set; }

    public override AssetInfo GetSkinAssetInfo() => new("ui_commondialogbox_commonpanel.vantor_ab", "ConfirmPanel.prefab");

    public override void OnCreate()
    {
        AnswerWith("Btn_Ok", ConfirmPanelResult.OK);
        AnswerWith("Btn_Cancel", ConfirmPanelResult.CANCEL);
        AnswerWith("Btn_Close", ConfirmPanelResult.CLOSE);
    }

    public void SetText(string titleText, string text, object? SrcObj)
    {
        _SrcObj = SrcObj;
        Controls.GetObjectComponent<Label>("Text_Title")!.Text = titleText;
        Controls.GetObjectComponent<Label>("Text_Message")!.Text = text;
    }

    public void SetButtonText(string OK_Text, string Cancel_Text)
    {
        Controls.GetObject("Btn_Ok")!.GetComponentInChildren<Label>()!.Text = OK_Text;
        Controls.GetObject("Btn_Cancel")!.GetComponentInChildren<Label>()!.Text = Cancel_Text;
    }

    public override void OnClosed()
    {
        var callback = OnConfirmPanelCallback;
        OnConfirmPanelCallback = null;
        callback?.Invoke(_Reslut, _SrcObj, false);
    }

    private void AnswerWith(string button, ConfirmPanelResult result) => Controls.GetObjectComponent<Button>(button)!.Clicked.Add(() =>
    {
        _Reslut = result;
        Close();
    });
}
