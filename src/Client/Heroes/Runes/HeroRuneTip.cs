using Vantor.UI.Compents.Hero;

namespace Vantor.UI.Role;

/// <summary>The tip with all kinds of runes, and their effects at each level.</summary>
public sealed class HeroRuneTip : UIBase_Tips
{
    /// <summary>Number of kinds in a row.</summary>
    private const int RowItemCount = 5;

    private InfiniteScrollView_Variable _rows = null!;

    /// <summary>The scene with lights in which the model of a rune is shown.</summary>
    private SceneObject? _runeLight;
    private SceneObject? _runeModel;

    /// <summary>Index of the kind whose levels are shown; -1 for none.</summary>
    private int _expandedKind = -1;

    /// <summary>The kinds of runes, each as a list of its levels.</summary>
    private static List<List<HeroRuneInfo>> HeroRuneListByMark => SchemeMgr.singleton.GetHeroRuneInfoMgr().GetMarkList();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroShow.Prefab.HeroRuneTip_prefab;

    public override int NeedShowPanelBase() => TransparentBackground; // nothing is dimmed, but a click beside the tip doesn't reach what is behind it

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        _runeLight = Backdrops.Show(Controls.Get("GO_Stage"), "RuneLight.prefab");
        _rows = Controls.Get<InfiniteScrollView_Variable>("Content");
        _rows._OnItemShow += OnItemShow;
        Log.Info($"HeroRuneListByMark.Count:{HeroRuneListByMark.Count}");
        ShowRows();
        UITools.GetInstance().FixSafeArea(SkinObject);
        if (HeroRuneListByMark.Count > 0)
        {
            ShowRune(HeroRuneListByMark[0][0]);
        }
    }

    private void OnItemShow(SceneObject cell, int row)
    {
        var first = row * RowItemCount;
        var item = cell.GetOrAddComponent<HeroRuneTipItem>();
        item.OnHeroRuneItmeClick = index => ToggleKind(first + index);
        var marks = HeroRuneListByMark.Skip(first).Take(RowItemCount).Select(static kind => kind[0].Mark).ToList();
        var expandedInRow = _expandedKind >= first && _expandedKind < first + marks.Count ? _expandedKind - first : -1;
        _rows.SetItemSize(row, item.Show(marks, expandedInRow));
    }

    /// <summary>Shows the levels of a kind, or hides them if they are already shown.</summary>
    /// <param name="kind">Index of the kind in the whole list.</param>
    private void ToggleKind(int kind)
    {
        _expandedKind = kind == _expandedKind ? -1 : kind;
        ShowRows();
        if (_expandedKind >= 0)
        {
            ShowRune(HeroRuneListByMark[kind][0]);
            _rows.SetContentPosByItemId(kind / RowItemCount);
        }
    }

    private void ShowRows()
    {
        var rows = (HeroRuneListByMark.Count + RowItemCount - 1) / RowItemCount;
        _rows.Init(rows, ABResourcesFolder.GetInstance().UI.Role.HeroShow.Prefab.HeroRuneTipItem_prefab.LoadTemplate(), Refresh: true);
    }

    private void ShowRune(HeroRuneInfo rune)
    {
        const string runeBundle = "runes.vantor_ab";
        Controls.Get<Label>("Text_Title").Text = Text(rune.NameId);
        if (_runeModel != null)
        {
            _runeModel.SetActive(false);
            ResourcesManager.Instance.Destroy(_runeModel);
        }
        _runeModel = _runeLight == null ? null : ResourcesManager.Instance.Instantiate(new AssetInfo(runeBundle, $"{rune.Icon}.prefab"), _runeLight.Transform.Find("Rune")!);
        if (_runeModel != null)
        {
            _runeModel.SetLayerRecursively(Controls.Get("GO_Stage").Layer);
        }
    }
}
