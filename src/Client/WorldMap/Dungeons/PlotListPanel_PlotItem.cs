namespace Vantor.UI.Plot;

/// <summary>A row with a chapter (plot) of the story.</summary>
public sealed class PlotListPanel_PlotItem : SkinPart
{
    private TimeTextCtrl _countdown = null!;
    private int _index;

    /// <summary>Raised when the player selects the chapter; the argument is its index.</summary>
    public event Action<int>? OnPlotItemClickEvent;

    public void InitPlotItem(int index, int count, string title)
    {
        _index = index;
        Controls.Get<Image>("Image_Item").Sprite = UIResourcesMgr_Base.GetIconFromPath("UI/Plot/Sprite/Type/", $"PlotType{index}.png");
        Controls.Get<Label>("Text_Name").Text = title;
        Controls.Get<Label>("Text_Label").Text = $"{index + 1}/{count}";
        _countdown.ShowTime(SysMgr.SecondsAnHour); // a placeholder, because chapters have no closing time yet
    }

    protected override void Created()
    {
        GetComponent<Button>()!.Clicked.Add(OnButtonItemSelfClick);
        _countdown = Controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
        _countdown.TimeOverEvent += () => Controls.Get("GO_Time").SetActive(false);
    }

    private void OnButtonItemSelfClick() => OnPlotItemClickEvent?.Invoke(_index);
}
