/*
 * Lists the building kinds from the game's file data, filters them by a search text and places a
 * building when a row is picked. OnStart wraps each kind in a PlotData and then creates the
 * scroller, which fills its rows from curPlotDatas. A click on a row either calls Create on its
 * PlotData directly or toggles the selection, which OnSelectedChange turns into the same call.
 */
using Vantor.UI.Scroller;
using Vantor.UI.Scroller.Selection;

namespace Vantor.DevTools.Dungeons;

/// <summary>The dungeon editor's list of all kinds of buildings, here called plots.</summary>
public sealed class Panel_PlotList : BasePanel
{
    /// <summary>All kinds of buildings.</summary>
    private List<PlotData> plotFileDatas = [];

    /// <summary>The kinds that match the search.</summary>
    private List<PlotData> curPlotDatas = [];
    private SelectionScrollerController<PlotData, PlotListCell> _controller = null!;

    public override void InitialPanel(DEView _mgr)
    {
        mainPanel = FindRoot(_mgr, "Pnl_PlotList");
        GetChild<InputField>("input_Search")!.Ended.Add(OnSearchSubmit);
    }

    public override void OnStart()
    {
        InitData();
        InitScroller();
        base.OnStart();
    }

    private void InitData()
    {
        plotFileDatas = [.. Center.RetriveData<FileData>()!.m_BuildingInfo.GetBuildingList().Values.Select(static building => new PlotData(building))];
        // Both fields share one list until the first search. FindAll then builds a new list, so
        // the full one stays intact.
        curPlotDatas = plotFileDatas;
    }

    private void InitScroller()
    {
        var setting = new ScrollerSetting(Spacing: 10, Padding: new Padding(5));
        // The scroller gets a function instead of the list, because each search puts another list
        // into curPlotDatas.
        UIMgr.CreateSelectionScroller(out _controller, setting, GetChild<ScrollView>("scrollRect_Plot")!, GetChild<Transform>("plotCellGo")!.Owner, () => curPlotDatas, OnSelectedChange);
        _controller.SetCanSelection(true);
        _controller.FillCell = (cell, index) =>
        {
            cell.Owner.Name = $"Plot_{index}";
            cell.SetData(curPlotDatas[index]);
        };
        _controller.ReloadData();
    }

    /// <summary>Shows only buildings whose id or name contains the text, and clears the selection.</summary>
    private void OnSearchSubmit(string text)
    {
        // Runs before the list is replaced, because the PlotData objects are reused by later
        // searches and would carry their selected state along.
        _controller.UnselectAll();
        // Case matters. The text "12" finds the ids 12, 112 and 120, and an empty text finds
        // everything.
        curPlotDatas = plotFileDatas.FindAll(plot => plot.itemID.Contains(text, StringComparison.Ordinal) || plot.itemName.Contains(text, StringComparison.Ordinal));
        _controller.ReloadData(keepsPosition: false);
    }

    private void OnSelectedChange(int index, bool selected)
    {
        // Deselecting a row also leads here, but must not place a building.
        if (selected && index < curPlotDatas.Count)
        {
            curPlotDatas[index].Create();
        }
    }
}

/// <summary>A kind of building in the list.</summary>
public sealed class PlotData(BuildingBaseInfo baseInfo) : SelectionData
{
    public readonly string itemID = baseInfo.Id.ToString();
    public readonly string itemName = Text(baseInfo.NameId);

    /// <summary>
    /// Looked up at each access, so an icon is requested when a row is filled, not for all kinds at
    /// the start.
    /// </summary>
    public Sprite? Icon => UIResourcesMgr.GetInstance().GetBuildingIcon_Small(baseInfo.Id, icon: 1);

    /// <summary>Puts a building of this kind on the ground.</summary>
    public void Create() => Center.singleton.Controller.ExecuteCommand<Command_CreatePlot>(baseInfo);
}

/// <summary>A row with a kind of building.</summary>
public sealed class PlotListCell : SelectionCellView
{
    private static readonly Color selectedColor = Color.Parse("#808080");

    private PlotData? _data;

    public void SetData(PlotData data)
    {
        // A row can be filled again with other data. Without this step, the former data's
        // selection changes would still recolour it.
        Detach();
        _data = data;
        data.selectedChanged += Show;
        Transform.DeepFindComponent<Label>("txt_ID")!.Text = data.itemID;
        Transform.DeepFindComponent<Label>("txt_Name")!.Text = data.itemName;
        Transform.DeepFindComponent<Image>("img_Preview")!.Show(data.Icon);
        // The event reports only later changes, so the present state is applied here.
        Show(data.Selected);
    }

    protected override void Started() => GetComponent<Button>()!.Clicked.Add(() =>
    {
        if (Center.singleton.RetriveData<DungeonSetting>()!.IsIntelligent) // a click places the building at once, without selecting the row
        {
            _data!.Create();
        }
        else
        {
            Selected = !Selected;
        }
    });

    /// <summary>
    /// The PlotData can outlive the row, and its event would otherwise keep calling Show on a
    /// destroyed one.
    /// </summary>
    protected override void Destroyed() => Detach();

    private void Show(bool isSelected) => GetComponent<Image>()!.Color = isSelected ? selectedColor : Color.White;

    private void Detach()
    {
        if (_data != null)
        {
            _data.selectedChanged -= Show;
        }
    }
}
