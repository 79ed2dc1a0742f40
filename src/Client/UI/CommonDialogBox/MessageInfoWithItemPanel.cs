namespace Vantor.UI.CommonDialogBox;

/// <summary>The panel with a message about one item.</summary>
public sealed class MessageInfoWithItemPanel : UIBase_Info
{
    private GoodsItem _GoodsItem = null!;

    public delegate void OKCallback();

    /// <summary>Raised when the player clicks the button below the message, just before the panel closes.</summary>
    public event OKCallback? OnOKCallback;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.CommonDialogBox.CommonPanel.MessageInfoWithItemPanel_prefab;

    public override bool NeedShowPanelBase() => true; // dims everything behind the panel

    public override void OnCreate()
    {
        _GoodsItem = Controls.Get("GoodsItem").GetOrAddComponent<GoodsItem>();
        CloseWith("Btn_Close");
        Controls.OnClick("Button_OK", () =>
        {
            OnOKCallback?.Invoke();
            Close();
        });
    }

    /// <param name="ItemId">Id of an item. A negative id stands for a resource, such as -1 for gold.</param>
    /// <param name="UpdateTime">Whether the message shows a remaining time. The panel then closes at the end of this time.</param>
    /// <param name="Time">The remaining time in seconds, which replaces "{0}" in the message.</param>
    public void Show(string Msg, int ItemId, int ItemNum, bool UpdateTime = false, float Time = 0)
    {
        var message = Controls.Get<Label>("Text_Msg");
        message.Text = Msg;
        _GoodsItem.InitItem(index: 0, ItemId, ItemNum);
        SchemeMgr.singleton.GetItemInfoMgr().GetItemDesc(ItemId, out var name, out _);
        Controls.Get<Label>("Text_Title").Text = name;
        if (UpdateTime)
        {
            var countdown = message.Owner.GetOrAddComponent<TimeTextCtrl>();
            countdown.Stop(); // removes the handler of an earlier message
            countdown.ShowTime(Time, styleTxt: Msg);
            countdown.Restart(() => Close()); // closes the panel when the time is over
        }
    }

    /// <summary>Replaces the title, which is otherwise the item's name.</summary>
    public void ShowTitle(string title) => Controls.Get<Label>("Text_Title").Text = title;

    /// <summary>Sets the caption of the button, and its picture unless <paramref name="ButtonSprite"/> is null.</summary>
    public void ShowButton(string ButtonText, Sprite? ButtonSprite = null)
    {
        Controls.Get<Label>("Text_Button").Text = ButtonText;
        if (ButtonSprite != null)
        {
            Controls.Get<Image>("Button_OK").Sprite = ButtonSprite;
        }
    }
}
