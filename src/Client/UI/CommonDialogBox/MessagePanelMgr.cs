using static Vantor.UI.CommonDialogBox.ConfirmPanel;

namespace Vantor.UI.CommonDialogBox;

/// <summary>Asks and tells the player, from anywhere. A new question takes the place of one that is still open.</summary>
public sealed partial class MessagePanelMgr : Sys_Singleton<MessagePanelMgr>
{
    private const int _ok = 1;
    private const int _save = 4;
    private const int _cancel = 7;
    private const int _dontSave = 17;
    private const int _needsGems = 62;
    private const int _didNotWork = 690004;

    /// <summary>The feature number of the gem shop.</summary>
    private const int _gemShop = 37;

    private const int _fontSize = 26;

    /// <param name="Msg">See <see cref="ConfirmPanel.SetText"/> for figures in it.</param>
    /// <param name="SrcObj">Handed back with the answer.</param>
    public void ShowConfirmPanel(
        string Msg, ConfirmPanelCallback? aCallback, object? SrcObj = null, string TitleTxt = "", int fontSize = _fontSize, bool isSingle = false,
        Alignment anchor = Alignment.MiddleCenter, bool showCloseBtn = true, bool isNewPos = false, bool isShowToggle = false,
        int buttonOKTxtId = _ok, int buttonCancelTxtId = _cancel)
    {
        var panel = Open(isSingle, showCloseBtn, isShowToggle, Text(buttonOKTxtId), Text(buttonCancelTxtId));
        panel.NewPostion(isNewPos);
        panel.SetText(TitleTxt, Msg, fontSize, anchor);
        panel.Ask(aCallback, SrcObj);
    }

    /// <param name="agreed">Called if the player says yes.</param>
    public void Ask(string question, Action agreed, bool isSingle = false, bool showCloseBtn = true) => ShowConfirmPanel(question, (answer, _, _) =>
    {
        if (answer == ConfirmPanelResult.OK)
        {
            agreed();
        }
    }, isSingle: isSingle, showCloseBtn: showCloseBtn);

    public void ShowConfirmPanel(string Titel, string msg, string Ok, string Cancel, ConfirmPanelCallback? aCallback, object? SrcObj = null)
    {
        var panel = Open(false, true, false, Ok, Cancel);
        panel.SetText(Titel, msg, _fontSize, Alignment.MiddleCenter);
        panel.Ask(aCallback, SrcObj);
    }

    /// <summary>With one button.</summary>
    public void ShowSingleConfirmPanel(string Msg, ConfirmPanelCallback? aCallback, bool showCloseBtn = true, bool isShowToggle = false, string toggleText = "") =>
        Show(Msg, aCallback, true, showCloseBtn, isShowToggle, toggleText, Alignment.MiddleCenter);

    /// <summary>With two buttons.</summary>
    public void ShowDoubleConfirmPanel(
        string Msg, ConfirmPanelCallback? aCallback, bool showCloseBtn = true, bool isShowToggle = false, string toggleText = "",
        Alignment textAnchor = Alignment.MiddleCenter) => Show(Msg, aCallback, false, showCloseBtn, isShowToggle, toggleText, textAnchor);

    /// <summary>Save or not. A button that isn't enabled only looks so.</summary>
    public void ShowSaveConfirmPanel(string Msg, ConfirmPanelCallback? aCallback, object? SrcObj = null, bool OKButtonEnabled = true, bool CancelButtonEnabled = true)
    {
        var panel = Open(false, true, false, "", "");
        panel.SetButtonText(Text(_save), Text(_dontSave), OKButtonEnabled, CancelButtonEnabled);
        panel.SetText("", Msg, _fontSize, Alignment.MiddleCenter);
        panel.Ask(aCallback, SrcObj);
    }

    /// <param name="loadFunc">Finds the pictures that the message names in its tags.</param>
    public void ShowImageTextConfirmPanel(string Msg, ConfirmPanelCallback? aCallback, bool isSingle, Func<string, Sprite?> loadFunc, float offsetY = 0, string titleTxt = "")
    {
        var panel = Open(isSingle, true, false, Text(_ok), Text(_cancel));
        panel.SetLoadSpriteFunc(loadFunc);
        panel.SetImageOffsetY(offsetY);
        panel.SetText(titleTxt, Msg, _fontSize, Alignment.MiddleCenter);
        panel.Ask(aCallback, null);
    }

    public void ShowMessageBox(string Msg, string Title = "", Action? CloseEvent = null) =>
        UIMgr.instance.OpenPanel<MessageBoxPanel>().Show(Title, Msg, CloseEvent);

    /// <summary>
    /// Something outside the game that the player has to know, with a button that he has read it. Whatever is known before there is an
    /// interface waits for it.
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

    /// <summary>A few words beside a control.</summary>
    /// <param name="OffectX">The point beside it, in widths from the control's middle; 0.5 is its right edge.</param>
    /// <param name="OffsetY">In heights.</param>
    /// <param name="TipPivotX">The part of the tip that comes there: 0 its left edge, 1 its right one.</param>
    /// <param name="FixWidth">For a tip that doesn't follow its text: see the fit modes.</param>
    public void ShowTip(
        string Msg, SceneObject? ShowObj = null, float OffectX = 0.5f, float OffsetY = 0, float TipPivotX = 0, float TipPivotY = 0.5f,
        float FixWidth = 100, float FixHeight = 100, Alignment aTextAnchor = Alignment.UpperLeft,
        FitMode horizontalFit = FitMode.Preferred, FitMode verticalFit = FitMode.Preferred)
    {
        var tip = UIMgr.instance.OpenPanel<CommonTip>();
        tip.SetText(Msg, aTextAnchor);
        tip.SetSize(new Vector2(FixWidth, FixHeight), horizontalFit, verticalFit);
        if (ShowObj != null && ShowObj.Transform is RectTransform beside)
        {
            var point = beside.Size * (new Vector2(0.5f + OffectX, 0.5f + OffsetY) - beside.Pivot);
            tip.MoveTo(beside.TransformPoint(new Vector3(point, 0)), new Vector2(TipPivotX, TipPivotY));
        }
    }

    /// <summary>What the player reads when the server refuses something: why, or at least the code.</summary>
    /// <param name="text">0 if there is no text for the code.</param>
    public static string Refusal(int code, int text = 0) => text > 0 ? Text(text) : Text(_didNotWork, code.ToString());

    /// <param name="log">What developers want to know.</param>
    public void ShowRefusal(int code, string log, int text = 0)
    {
        Log.Warning(log);
        Toast(Refusal(code, text));
    }

    /// <summary>Asks for a line of text, or with the field hidden for the consent to a price.</summary>
    /// <param name="StringId">What is to be typed; below 0 for nothing.</param>
    /// <param name="Limit">In bytes; a Chinese character takes two.</param>
    /// <param name="ResId">What the price is paid in: a resource type, negated, or the number of an item's icon.</param>
    /// <param name="isShow">Whether there is a field.</param>
    public void ShowInputPanel(
        int StringId, CommonInputPanel.InputPanelCallback? aCallback, int Limit = 0, int titleTextId = 0, int ResId = 0, int resCount = 0, bool isShow = true)
    {
        var panel = OpenInput(StringId, Limit, titleTextId, ResId, resCount);
        panel.SetInputFieldHide(isShow);
        panel.Ask(aCallback, null);
    }

    /// <param name="CheckInputCallback">Looks at the text while it is being typed: null, or what is wrong with it.</param>
    public CommonInputPanel ShowInputPanel(
        int StringId, CommonInputPanel.InputPanelCallback? aCallback, Func<string, string?> CheckInputCallback,
        int Limit = 0, int titleTextId = 0, int ResId = 0, int resCount = 0)
    {
        var panel = OpenInput(StringId, Limit, titleTextId, ResId, resCount);
        panel.SetInputFieldHide(true);
        panel.Ask(aCallback, CheckInputCallback);
        return panel;
    }

    /// <summary>Tells the player that he lacks gems, and leads him to the gem shop if he likes.</summary>
    public void OfferGems() => Ask(Text(_needsGems), static () => Post(SysMessageTypes.SMT_OpenFunction, _gemShop));

    /// <summary>Asks for the consent to a payment, and offers ways to get what the player lacks. The caller pays.</summary>
    public void ShowBuyResourcePanel(
        string Msg, ResourceType ResType, int GemNum, BuyResourcePanel.BuyResourcePanelCallback? Callback, string? ToggleText = null) =>
        UIMgr.instance.OpenPanel<BuyResourcePanel>().Show(Msg, ResType, GemNum, Callback, ToggleText);

    public void ShowBuyResourcePanel(string Msg, int GemNum, BuyResourcePanel.BuyResourcePanelCallback? Callback, string? ToggleText = null) =>
        ShowBuyResourcePanel(Msg, ResourceType.RT_Gem, GemNum, Callback, ToggleText);

    /// <param name="agreed">Called if the player wants to pay so many gems, and has them.</param>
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
        var panel = Open(isSingle, showCloseBtn, isShowToggle, Text(_ok), Text(_cancel));
        if (toggleText != "")
        {
            panel.SetToggleText(toggleText);
        }
        panel.SetText("", message, _fontSize, anchor);
        panel.Ask(callback, null);
    }

    private static ConfirmPanel Open(bool isSingle, bool showCloseBtn, bool isShowToggle, string ok, string cancel)
    {
        var panel = UIMgr.instance.OpenPanel<ConfirmPanel>();
        panel.MustBeAnswered = false;
        panel.SetLoadSpriteFunc(null);
        panel.NewPostion(false);
        panel.ShowSingleBtn(isSingle);
        panel.ShowCloseBtn(showCloseBtn);
        panel.ShowToggle(isShowToggle);
        panel.SetButtonText(ok, cancel);
        return panel;
    }

    private static CommonInputPanel OpenInput(int captionId, int limit, int titleId, int priceId, int price)
    {
        var panel = UIMgr.instance.OpenPanel<CommonInputPanel>();
        panel.SetText(captionId);
        panel.SetCharacterLimit(limit);
        panel.ShowTitle(titleId);
        panel.ShowResIcon(priceId, price);
        return panel;
    }
}
