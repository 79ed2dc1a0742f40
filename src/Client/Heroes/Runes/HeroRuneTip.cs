using Vantor.UI.Compents.Hero;

namespace Vantor.UI.Role;

/// <summary>All kinds of runes, and what each does at its levels.</summary>
public sealed class HeroRuneTip : UIBase_Info
{
    /// <summary>Kinds side by side.</summary>
    private const int RowItemCount = 5;

    private InfiniteScrollView_Variable _rows = null!;
    private SceneObject? _light;
    private SceneObject? _stone;

    /// <summary>The kind whose levels are seen; below 0 for none.</summary>
    private int _open;

    private static List<List<HeroRuneInfo>> Kinds => SchemeMgr.singleton.GetHeroRuneInfoMgr().GetMarkList();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroShow.Prefab.HeroRuneTip_prefab;

    public override bool NeedShowPanelBase() => true;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        _light = Stages.Show(Controls.Get("GO_Stage"), "RuneLight.prefab");
        _rows = Controls.Get<InfiniteScrollView_Variable>("Content");
        _rows._OnItemShow += OnItemShow;
        Open(0);
    }

    private void OnItemShow(SceneObject cell, int row)
    {
        if (!cell.TryGetComponent<HeroRuneTipItem>(out var item))
        {
            item = cell.AddComponent<HeroRuneTipItem>();
            item.Pressed += Press;
        }
        _rows.SetItemSize(row, item.Show(Kinds.Skip(row * RowItemCount).Take(RowItemCount).ToList(), row * RowItemCount, _open));
    }

    /// <param name="kind">Its place among all.</param>
    private void Open(int kind)
    {
        _open = kind;
        var rune = Kinds[kind][0];
        Controls.Get<Label>("Text_Title").Text = Text(rune.NameId);
        Controls.Get<Label>("Text_About").Text = Text(rune.TextId);
        ShowStone(rune.Icon);
        ShowRows();
    }

    /// <summary>The open one again folds its levels up.</summary>
    private void Press(int kind)
    {
        if (kind != _open)
        {
            Open(kind);
            return;
        }
        _open = -1;
        ShowRows();
    }

    private void ShowRows()
    {
        var rows = (Kinds.Count + RowItemCount - 1) / RowItemCount;
        _rows.Init(rows, ABResourcesFolder.GetInstance().UI.Role.HeroShow.Prefab.HeroRuneTipItem_prefab.LoadTemplate(), Refresh: true);
    }

    private void ShowStone(int icon)
    {
        const string runes = "runes.vantor_ab";
        if (_stone != null)
        {
            _stone.SetActive(false);
            ResourcesManager.Instance.Destroy(_stone);
        }
        _stone = _light == null ? null : ResourcesManager.Instance.Instantiate(new AssetInfo(runes, $"{icon}.prefab"), _light.Transform.Find("Rune")!, false);
        if (_stone != null)
        {
            _stone.SetLayerRecursively(Controls.Get("GO_Stage").Layer);
        }
    }
}
