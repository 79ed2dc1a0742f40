namespace Vantor.UI.CommonDialogBox;

/// <summary>A question with one or two buttons.</summary>
public sealed class ConfirmPanel : UIBase_Input
{
    private const float _besideMessage = 128;

    private ConfirmPanelResult _Reslut;
    private object? _SrcObj;
    private Label Text_Title = null!;
    private Label Text_Message = null!;
    private Toggle toggle = null!;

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
    public ConfirmPanelCallback? OnConfirmPanelCallback { get; private set; }

    /// <summary>There is nothing else to do: neither a tap beside it nor the back key closes it.</summary>
    public bool MustBeAnswered { get; set; }

    public override bool OnCloseQuery() => !MustBeAnswered || _Reslut != ConfirmPanelResult.NONE;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.CommonDialogBox.CommonPanel.ConfirmPanel_prefab;

    public override void OnCreate()
    {
        Text_Title = Controls.Get<Label>("Text_Title");
        Text_Message = Controls.Get<Label>("Text_Message");
        toggle = Controls.Get<Toggle>("Toggle");
        Controls.OnClick("Btn_Ok", () => Answer(ConfirmPanelResult.OK));
        Controls.OnClick("Btn_Cancel", () => Answer(ConfirmPanelResult.CANCEL));
        Controls.OnClick("Btn_Close", () => Answer(ConfirmPanelResult.CLOSE));
    }

    /// <summary>
    /// Who asks hears the answer to this question only. One that is still open is answered with "none", so that its asker
    /// doesn't wait for ever, and nobody agrees to what he hasn't read. Call it last: who is answered may ask again.
    /// </summary>
    public void Ask(ConfirmPanelCallback? callback, object? SrcObj)
    {
        var former = OnConfirmPanelCallback;
        var source = _SrcObj;
        var isOn = toggle.IsOn;
        OnConfirmPanelCallback = callback;
        _SrcObj = SrcObj;
        toggle.IsOn = false;
        former?.Invoke(ConfirmPanelResult.NONE, source, isOn);
    }

    /// <param name="text">"You need {0} more+500" shows the 500 large and red in place of the {0}.</param>
    public void SetText(string titleText, string text, int textSize, Alignment anchor)
    {
        Text_Title.Text = titleText == "" ? Text(SharedTexts.Notice) : titleText;
        Text_Message.Text = text.Contains("{0}") && text.Split('+') is [var form, var figure, ..]
            ? form.Replace("{0}", $"<size=42>{figure.InRed()}</size>") : text;
        Text_Message.FontSize = textSize;
        Text_Message.Alignment = anchor;
    }

    /// <summary>One button in the middle, or two.</summary>
    public void ShowSingleBtn(bool isSingle) => Controls.Get("Btn_Cancel").SetActive(!isSingle);

    public void ShowCloseBtn(bool isShow) => Controls.Get("Btn_Close").SetActive(isShow);

    /// <summary>The message makes room for something on its left.</summary>
    public void NewPostion(bool isNewPos)
    {
        var around = Text_Message.Owner.GetComponentInParent<ColumnLayout>()!;
        around.Padding = around.Padding with { Left = isNewPos ? _besideMessage : 0 };
    }

    public void ShowToggle(bool isShow) => toggle.Owner.SetActive(isShow);

    public void SetToggleText(string txt) => Controls.Get("Toggle").Transform.Find("Label")!.Owner.GetComponent<Label>()!.Text = txt;

    /// <summary>Disabled buttons only look so: they still answer.</summary>
    public void SetButtonText(string OK_Text, string Cancel_Text, bool OKButtonEnabled = true, bool CancelButtonEnabled = true)
    {
        SetButton("Btn_Ok", OK_Text, OKButtonEnabled);
        SetButton("Btn_Cancel", Cancel_Text, CancelButtonEnabled);
    }

    /// <summary>Finds the pictures that stand in the message.</summary>
    public void SetLoadSpriteFunc(Func<string, Sprite?>? load) => Text_Message.Pictures = load;

    /// <summary>Lifts these pictures.</summary>
    public void SetImageOffsetY(float offsetY) => Text_Message.PictureLift = offsetY;

    public override void OnClosed()
    {
        base.OnClosed();
        var callback = OnConfirmPanelCallback;
        OnConfirmPanelCallback = null;
        callback?.Invoke(_Reslut, _SrcObj, toggle.IsOn);
    }

    /// <summary>The first press counts.</summary>
    private void Answer(ConfirmPanelResult result)
    {
        if (_Reslut == ConfirmPanelResult.NONE)
        {
            _Reslut = result;
            Close();
        }
    }

    private void SetButton(string name, string text, bool isEnabled)
    {
        var button = Controls.Get(name);
        button.SetCaption(text);
        button.GetComponent<Image>()!.SetGrey(!isEnabled);
    }
}
