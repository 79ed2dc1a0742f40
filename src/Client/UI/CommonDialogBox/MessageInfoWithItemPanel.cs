namespace Vantor.UI.CommonDialogBox;

/// <summary>A message about one item, which may close by itself.</summary>
public sealed class MessageInfoWithItemPanel : UIBase_Info
{
    private GoodsItem _GoodsItem = null!;

    public delegate void OKCallback();

    public event OKCallback? OnOKCallback;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.CommonDialogBox.CommonPanel.MessageInfoWithItemPanel_prefab;

    public override bool NeedShowPanelBase() => true;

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

    /// <param name="ItemId">Below 1 for a resource: its type, negated.</param>
    /// <param name="UpdateTime">Puts the remaining time into the message and closes at its end.</param>
    public void Show(string Msg, int ItemId, int ItemNum, bool UpdateTime = false, float Time = 0)
    {
        var message = Controls.Get<Label>("Text_Msg");
        message.Text = Msg;
        _GoodsItem.InitItem(0, ItemId, ItemNum);
        SchemeMgr.singleton.GetItemInfoMgr().GetItemDesc(ItemId, out var name, out _);
        Controls.Get<Label>("Text_Title").Text = name;
        if (UpdateTime)
        {
            var countdown = message.Owner.GetOrAddComponent<TimeTextCtrl>();
            countdown.Stop();
            countdown.ShowTime(Time, styleTxt: Msg);
            countdown.Restart(() => Close());
        }
    }

    /// <summary>For a message that is about more than the item, whose name is the title otherwise.</summary>
    public void ShowTitle(string title) => Controls.Get<Label>("Text_Title").Text = title;

    public void ShowButton(string ButtonText, Sprite? ButtonSprite = null)
    {
        Controls.Get<Label>("Text_Button").Text = ButtonText;
        if (ButtonSprite != null)
        {
            Controls.Get<Image>("Button_OK").Sprite = ButtonSprite;
        }
    }
}
