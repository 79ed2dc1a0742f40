using static Vantor.UI.CommonDialogBox.ConfirmPanel;

namespace Vantor.UI.CommonDialogBox;

/// <summary>Shows questions and messages to the player, from anywhere in the game. A new question replaces one that is still open.</summary>
public sealed partial class MessagePanelMgr : Sys_Singleton<MessagePanelMgr>
{
    private const int _saveText = 4;
    private const int _cancelText = 7;
    private const int _dontSaveText = 17;
    private const int _needsGemsText = 62;
    private const int _didNotWorkText = 690004;

    private const int _fontSize = 26;

    /// <summary>Asks a question with one or two buttons.</summary>
    /// <param name="Msg">The question. See <see cref="ConfirmPanel.SetText"/> for how to highlight a number in it.</param>
    /// <param name="SrcObj">Any object. It is passed to the callback.</param>
    /// <param name="isSingle">Whether there is only the first button.</param>
    /// <param name="isNewPos">Whether the message is moved to the right.</param>
    /// <param name="isShowToggle">Whether there is a toggle. The callback gets its state.</param>
    public void ShowConfirmPanel(
        string Msg, ConfirmPanelCallback? aCallback, object? SrcObj = null, string TitleTxt = "", int fontSize = _fontSize, bool isSingle = false,
        Alignment anchor = Alignment.MiddleCenter, bool showCloseBtn = true, bool isNewPos = false, bool isShowToggle = false,
        int buttonOKTxtId = SharedTexts.Ok, int buttonCancelTxtId = _cancelText)
    {
        var panel = Open(isSingle, showCloseBtn, isShowToggle, Text(buttonOKTxtId), Text(buttonCancelTxtId));
        panel.NewPostion(isNewPos);
        panel.SetText(TitleTxt, Msg, fontSize, anchor);
        panel.Ask(aCallback, SrcObj);
    }

    /// <summary>Asks a question, and calls <paramref name="agreed"/> if the player says yes.</summary>
    public void Ask(string question, Action agreed, bool isSingle = false, bool showCloseBtn = true) => ShowConfirmPanel(question, (answer, _, _) =>
    {
        if (answer == ConfirmPanelResult.OK)
        {
            agreed();
        }
    }, isSingle: isSingle, showCloseBtn: showCloseBtn);

    /// <summary>Asks a question with two buttons, whose texts the caller chooses.</summary>
    public void ShowConfirmPanel(string Titel, string msg, string Ok, string Cancel, ConfirmPanelCallback? aCallback, object? SrcObj = null)
    {
        var panel = Open(isSingle: false, showCloseBtn: true, isShowToggle: false, Ok, Cancel);
        panel.SetText(Titel, msg, _fontSize, Alignment.MiddleCenter);
        panel.Ask(aCallback, SrcObj);
    }

    /// <summary>Asks a question that has only one button.</summary>
    public void ShowSingleConfirmPanel(string Msg, ConfirmPanelCallback? aCallback, bool showCloseBtn = true, bool isShowToggle = false, string toggleText = "") =>
        Show(Msg, aCallback, isSingle: true, showCloseBtn, isShowToggle, toggleText, Alignment.MiddleCenter);

    /// <summary>Asks a question that has two buttons.</summary>
    public void ShowDoubleConfirmPanel(
        string Msg, ConfirmPanelCallback? aCallback, bool showCloseBtn = true, bool isShowToggle = false, string toggleText = "",
        Alignment textAnchor = Alignment.MiddleCenter) => Show(Msg, aCallback, isSingle: false, showCloseBtn, isShowToggle, toggleText, textAnchor);

    /// <summary>Asks whether to save. A disabled button is only greyed out: it can still be clicked.</summary>
    public void ShowSaveConfirmPanel(string Msg, ConfirmPanelCallback? aCallback, object? SrcObj = null, bool OKButtonEnabled = true, bool CancelButtonEnabled = true)
    {
        var panel = Open(isSingle: false, showCloseBtn: true, isShowToggle: false, "", "");
        panel.SetButtonText(Text(_saveText), Text(_dontSaveText), OKButtonEnabled, CancelButtonEnabled);
        panel.SetText("", Msg, _fontSize, Alignment.MiddleCenter);
        panel.Ask(aCallback, SrcObj);
    }

    /// <summary>Asks a question with pictures in its text.</summary>
    /// <param name="loadFunc">Returns the picture for a tag in the message. The argument is the name in the tag.</param>
    public void ShowImageTextConfirmPanel(string Msg, ConfirmPanelCallback? aCallback, bool isSingle, Func<string, Sprite?> loadFunc, float offsetY = 0, string titleTxt = "")
    {
        var panel = Open(isSingle, showCloseBtn: true, isShowToggle: false, Text(SharedTexts.Ok), Text(_cancelText));
        panel.SetLoadSpriteFunc(loadFunc);
        panel.SetImageOffsetY(offsetY);
        panel.SetText(titleTxt, Msg, _fontSize, Alignment.MiddleCenter);
        panel.Ask(aCallback, SrcObj: null);
    }

    public void ShowMessageBox(string Msg, string Title = "", Action? CloseEvent = null) =>
        UIMgr.instance.OpenPanel<MessageBoxPanel>().Show(Title, Msg, CloseEvent);

    /// <summary>
    /// Shows a notice that the player has to close. If the interface doesn't exist yet, the notice appears as soon as it
    /// does.
    /// </summary>
    public void ShowNotice(int TextId, Action? CloseEvent = null)
    {
        if (UIMgr.instance == null)
        {
            MainThread.Post(() => ShowNotice(TextId, CloseEvent));
            return;
        }
        ShowMessageBox(Text(TextId), Text(SharedTexts.Notice), CloseEvent);
    }

    /// <summary>Shows a short text beside a control.</summary>
    /// <param name="OffectX">Horizontal distance from the control's middle, in widths of the control; 0.5 is its right edge.</param>
    /// <param name="OffsetY">Vertical distance from the control's middle, in heights of the control.</param>
    /// <param name="TipPivotX">Which part of the tip is at the distance <paramref name="OffectX"/>: 0 for the left edge, 0.5 for the middle, 1 for the right edge.</param>
    /// <param name="FixWidth">The tip's width if it doesn't follow the text, see <paramref name="horizontalFit"/>.</param>
    public void ShowTip(
        string Msg, SceneObject? ShowObj = null, float OffectX = 0.5f, float OffsetY = 0, float TipPivotX = 0, float TipPivotY = 0.5f,
        float FixWidth = 100, float FixHeight = 100, Alignment aTextAnchor = Alignment.UpperLeft,
        FitMode horizontalFit = FitMode.Preferred, FitMode verticalFit = FitMode.Preferred)
    {
        var tip = UIMgr.instance.OpenPanel<CommonTip>();
        tip.SetText(Msg, aTextAnchor);
        tip.SetSize(new Vector2(FixWidth, FixHeight), horizontalFit, verticalFit);
        if (ShowObj != null && ShowObj.Transform is RectTransform control)
        {
            var point = control.Size * (new Vector2(0.5f + OffectX, 0.5f + OffsetY) - control.Pivot);
            tip.MoveTo(control.TransformPoint(new Vector3(point, 0)), new Vector2(TipPivotX, TipPivotY));
        }
    }

    /// <summary>Returns the text that tells the player why the server refused a request, or at least the error code.</summary>
    /// <param name="text">Id of the text for this code; 0 if there is none.</param>
    public static string GetRefusalText(int code, int text = 0) => text > 0 ? Text(text) : Text(_didNotWorkText, code.ToString());

    /// <summary>Tells the player why the server refused a request.</summary>
    /// <param name="log">What is written to the log for developers.</param>
    /// <param name="text">Id of the text for this code; 0 if there is none.</param>
    public void ShowRefusal(int code, string log, int text = 0)
    {
        Log.Warning(log);
        Toast(GetRefusalText(code, text));
    }

    /// <summary>Asks for a line of text. Without the input field, it asks the player to agree to a price.</summary>
    /// <param name="StringId">Id of the text that says what to type; below 0 for none.</param>
    /// <param name="Limit">Maximum length in bytes; must be set if there is an input field. A Chinese character takes two.</param>
    /// <param name="titleTextId">Id of a question to show; 0 for none.</param>
    /// <param name="ResId">What the price is paid in: the id of an item's icon. A negative id stands for a resource, such as -1 for gold.</param>
    /// <param name="resCount">The price; 0 for none.</param>
    /// <param name="isShow">Whether there is an input field.</param>
    public void ShowInputPanel(
        int StringId, CommonInputPanel.InputPanelCallback? aCallback, int Limit = 0, int titleTextId = 0, int ResId = 0, int resCount = 0, bool isShow = true)
    {
        var panel = OpenInput(StringId, Limit, titleTextId, ResId, resCount);
        panel.SetInputFieldHide(isShow); // despite its name, true shows the field
        panel.Ask(aCallback, check: null);
    }

    /// <param name="CheckInputCallback">Checks the text while it is being typed. Returns the error to show, or null.</param>
    public CommonInputPanel ShowInputPanel(
        int StringId, CommonInputPanel.InputPanelCallback? aCallback, Func<string, string?> CheckInputCallback,
        int Limit = 0, int titleTextId = 0, int ResId = 0, int resCount = 0)
    {
        var panel = OpenInput(StringId, Limit, titleTextId, ResId, resCount);
        panel.SetInputFieldHide(isShow: true);
        panel.Ask(aCallback, CheckInputCallback);
        return panel;
    }

    /// <summary>Tells the player that there aren't enough gems, and opens the page with packs of gems if the player agrees.</summary>
    public void OfferGems() => Ask(Text(_needsGemsText), static () => Post(SysMessageTypes.SMT_OpenFunction, (int)Feature.GemPacks));

    /// <summary>Asks the player to agree to a payment. If the player has too little, shows how to get more. The caller makes the payment.</summary>
    /// <param name="GemNum">The price, in the resource <paramref name="ResType"/>.</param>
    public void ShowBuyResourcePanel(
        string Msg, ResourceType ResType, int GemNum, BuyResourcePanel.BuyResourcePanelCallback? Callback, string? ToggleText = null) =>
        UIMgr.instance.OpenPanel<BuyResourcePanel>().Show(Msg, ResType, GemNum, Callback, ToggleText);

    /// <summary>Asks the player to agree to a price in gems. The caller makes the payment.</summary>
    public void ShowBuyResourcePanel(string Msg, int GemNum, BuyResourcePanel.BuyResourcePanelCallback? Callback, string? ToggleText = null) =>
        ShowBuyResourcePanel(Msg, ResourceType.RT_Gem, GemNum, Callback, ToggleText);

    /// <summary>Asks whether to pay gems, and calls <paramref name="agreed"/> if the player agrees and has enough of them.</summary>
    public void AskToPay(string question, int gems, Action agreed) => ShowBuyResourcePanel(question, gems, (isAgreed, _) =>
    {
        if (isAgreed)
        {
            agreed();
        }
    });

    private static void Show(
        string message, ConfirmPanelCallback? callback, bool isSingle, bool showCloseBtn, bool isShowToggle, string toggleText, Alignment anchor)
    {
        var panel = Open(isSingle, showCloseBtn, isShowToggle, Text(SharedTexts.Ok), Text(_cancelText));
        if (toggleText != "")
        {
            panel.SetToggleText(toggleText);
        }
        panel.SetText("", message, _fontSize, anchor);
        panel.Ask(callback, SrcObj: null);
    }

    private static ConfirmPanel Open(bool isSingle, bool showCloseBtn, bool isShowToggle, string ok, string cancel)
    {
        var panel = UIMgr.instance.OpenPanel<ConfirmPanel>();
        panel.MustBeAnswered = false;
        panel.SetLoadSpriteFunc(null);
        panel.NewPostion(false); // the message isn't moved to the right
        panel.ShowSingleBtn(isSingle);
        panel.ShowCloseBtn(showCloseBtn);
        panel.ShowToggle(isShowToggle);
        panel.SetButtonText(ok, cancel);
        return panel;
    }

    private static CommonInputPanel OpenInput(int captionId, int limit, int titleId, int currency, int price)
    {
        var panel = UIMgr.instance.OpenPanel<CommonInputPanel>();
        panel.SetText(captionId);
        panel.SetCharacterLimit(limit);
        panel.ShowTitle(titleId);
        panel.ShowResIcon(currency, price);
        return panel;
    }
}
