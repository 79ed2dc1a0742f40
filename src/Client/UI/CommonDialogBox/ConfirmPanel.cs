namespace Vantor.UI.CommonDialogBox;

/// <summary>The dialog with a question and one or two buttons.</summary>
public sealed class ConfirmPanel : UIBase_Input
{
    private const float _messageIndent = 128;

    /// <summary>The button that the player has clicked; NONE before.</summary>
    private ConfirmPanelResult _Reslut;

    /// <summary>The object that the caller passed with the question, for the callback.</summary>
    private object? _SrcObj;
    private Label Text_Title = null!;
    private Label Text_Message = null!;

    /// <summary>An optional toggle. Its meaning depends on the question, and the callback receives its state.</summary>
    private Toggle toggle = null!;

    /// <summary>How the player has answered the question.</summary>
    public enum ConfirmPanelResult
    {
        /// <summary>The player hasn't clicked a button: the dialog was closed in another way, or another question replaced this one.</summary>
        NONE = 0,
        OK = 1,
        CANCEL = 2,
        /// <summary>The player has clicked the close button in the corner, which only some questions have.</summary>
        CLOSE = 3,
    }

    /// <param name="SrcObj">The object that the caller passed with the question.</param>
    public delegate void ConfirmPanelCallback(ConfirmPanelResult Result, object? SrcObj, bool ToggleOn);

    /// <summary>Called once, when the dialog has closed or another question replaces this one.</summary>
    public ConfirmPanelCallback? OnConfirmPanelCallback { get; private set; }

    /// <summary>
    /// Whether the player can close the dialog only with its buttons. Set it after asking a question: <see cref="MessagePanelMgr"/> resets it for each
    /// question.
    /// </summary>
    public bool MustBeAnswered { get; set; }

    public override bool OnCloseQuery() => !MustBeAnswered || _Reslut != ConfirmPanelResult.NONE;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.CommonDialogBox.CommonPanel.ConfirmPanel_prefab;

    public override void OnCreate()
    {
        Text_Title = Controls.Get<Label>("Text_Title");
        Text_Message = Controls.Get<Label>("Text_Message");
        toggle = Controls.Get<Toggle>("Toggle");
        Controls.OnClick("Btn_Ok", () => Answer(ConfirmPanelResult.OK));
        Controls.Get("Btn_Ok").AddComponent<EnterKey>();
        Controls.OnClick("Btn_Cancel", () => Answer(ConfirmPanelResult.CANCEL));
        Controls.OnClick("Btn_Close", () => Answer(ConfirmPanelResult.CLOSE));
    }

    /// <summary>
    /// Sets the callback of a new question. Call it last, after setting the texts. If another question is still open, its callback is called with
    /// <see cref="ConfirmPanelResult.NONE"/>, and may itself ask the next question.
    /// </summary>
    public void Ask(ConfirmPanelCallback? callback, object? SrcObj)
    {
        var formerCallback = OnConfirmPanelCallback;
        var formerSrcObj = _SrcObj;
        var wasToggleOn = toggle.IsOn;
        OnConfirmPanelCallback = callback;
        _SrcObj = SrcObj;
        toggle.IsOn = false;
        formerCallback?.Invoke(ConfirmPanelResult.NONE, formerSrcObj, wasToggleOn);
    }

    /// <param name="text">"You need {0} more+500" shows the 500 large and red in place of the {0}.</param>
    public void SetText(string titleText, string text, int textSize, Alignment anchor)
    {
        Text_Title.Text = titleText == "" ? Text(SharedTexts.Notice) : titleText;
        Text_Message.Text = text.Contains("{0}") && text.Split('+') is [var sentence, var number, ..]
            ? sentence.Replace("{0}", $"<size=42>{number.InRed()}</size>") : text;
        Text_Message.FontSize = textSize;
        Text_Message.Alignment = anchor;
    }

    /// <summary>Shows one button in the middle, or two.</summary>
    public void ShowSingleBtn(bool isSingle) => Controls.Get("Btn_Cancel").SetActive(!isSingle);

    public void ShowCloseBtn(bool isShow) => Controls.Get("Btn_Close").SetActive(isShow);

    /// <summary>Sets whether the message is moved to the right.</summary>
    public void NewPostion(bool isNewPos)
    {
        var column = Text_Message.Owner.GetComponentInParent<ColumnLayout>()!;
        column.Padding = column.Padding with { Left = isNewPos ? _messageIndent : 0 };
    }

    public void ShowToggle(bool isShow) => toggle.Owner.SetActive(isShow);

    public void SetToggleText(string txt) => Controls.Get("Toggle").Transform.Find("Label")!.Owner.GetComponent<Label>()!.Text = txt;

    /// <summary>Sets the captions of the buttons. A disabled button is only greyed out: it can still be clicked.</summary>
    public void SetButtonText(string OK_Text, string Cancel_Text, bool OKButtonEnabled = true, bool CancelButtonEnabled = true)
    {
        SetButton("Btn_Ok", OK_Text, OKButtonEnabled);
        SetButton("Btn_Cancel", Cancel_Text, CancelButtonEnabled);
    }

    /// <summary>Sets the function that finds the pictures in the message; null takes them from the <see cref="Theme"/>.</summary>
    public void SetLoadSpriteFunc(Func<string, Sprite?>? load) => Text_Message.Pictures = load;

    /// <summary>Sets how far the pictures in the message are raised.</summary>
    public void SetImageOffsetY(float offsetY) => Text_Message.PictureLift = offsetY;

    public override void OnClosed()
    {
        base.OnClosed();
        var callback = OnConfirmPanelCallback;
        OnConfirmPanelCallback = null;
        callback?.Invoke(_Reslut, _SrcObj, toggle.IsOn);
    }

    /// <summary>Closes the dialog with an answer. Only the first click counts.</summary>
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
