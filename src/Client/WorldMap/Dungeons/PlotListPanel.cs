using Vantor.Sys.WorldMap;
using Vantor.UI.Main;

namespace Vantor.UI.Plot;

/// <summary>The list of the story's chapters that teams play together. In this folder's names, "plot" means a chapter.</summary>
public sealed class PlotListPanel : UIBase_Panel
{
    private const int _dungeonId = 1001;

    /// <summary>Text ids of the chapters' names.</summary>
    private static readonly int[] _chapterNameTexts = [670210, 670211, 670212, 670213];

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Plot.Prefab.PlotListPanel_prefab;

    public override void OnCreate()
    {
        SetFullPanel();
        UITools.GetInstance().FixSafeArea(SkinObject);
        CloseWith("Btn_Close");
        Controls.Get("GO_Resources").AddComponent<PlayerResourcesPanel>();
        var list = Controls.Get<InfiniteScrollView2>("Content");
        list._OnItemShow += PlotListOnItemShow;
        list.Init(_chapterNameTexts.Length, ABResourcesFolder.GetInstance().UI.Plot.Prefab.PlotListPanel_PlotItem_prefab.LoadTemplate());
    }

    private void PlotListOnItemShow(SceneObject cell, int index)
    {
        var item = cell.GetOrAddComponent<PlotListPanel_PlotItem>(added => added.OnPlotItemClickEvent += OnPlotItemClickEvent);
        item.InitPlotItem(index, _chapterNameTexts.Length, Text(_chapterNameTexts[index]));
    }

    private void OnPlotItemClickEvent(int index)
    {
        Log.Info($"The player has chosen chapter {index}");
        Close();
        MultiDungeonSys.GetInstance().chapter = _chapterNameTexts[index]; // a chapter is stored by the id of its name
        MainMapSys.GetInstance().RequestEnterMultiDungeon(_dungeonId);
    }
}
