using Vantor.Game.GameResources;
using Vantor.UI.Scroller;

namespace Vantor.DevTools.Dungeons;

/// <summary>The list from which the developer chooses a hero or soldier who guards a building.</summary>
public sealed class Panel_CharacterList : BasePanel
{
    private const float _rowHeight = 98.3f;

    /// <summary>The heroes in the list. The first entry is null, to choose no hero.</summary>
    private readonly List<HeroBaseInfo?> curHeroDatas = [null];
    private ScrollerController<HeroCellView> _controller = null!;

    /// <summary>Types of heroes that can be chosen; empty for all.</summary>
    private int[] dataConditions = [];
    private MessageEnum.OnSelectChatacter selectMsg;

    public override void InitialPanel(DEView _mgr)
    {
        mainPanel = FindRoot(_mgr, "Pnl_CharacterList");
        GetChild<InputField>("input_Search")!.Ended.Add(CorrectionList); // shows only the heroes that fit the text
        var setting = new ScrollerSetting(Spacing: 10, Padding: new Padding(5));
        UIMgr.CreateScroller(out _controller, setting, GetChild<ScrollView>("scrollRect_Character")!, GetChild<Transform>("CellGo")!.Owner);
        _controller.GetNumberOfCellsFunc = () => curHeroDatas.Count;
        _controller.GetCellViewSizeFunc = static _ => _rowHeight;
        _controller.FillCell = (cell, index) =>
        {
            cell.Owner.Name = $"Character_{index}";
            cell.SetData(curHeroDatas[index], OnSelectCharacter);
        };
    }

    public override void OnOpen(object? _obj)
    {
        base.OnOpen(_obj);
        // The argument contains the types of heroes that can be chosen.
        dataConditions = _obj as int[] ?? dataConditions;
        Hear<MessageEnum.OnSelectChatacter>(message => selectMsg = message);
        GetChild<InputField>("input_Search")!.SetQuietly("");
        CorrectionList("");
    }

    private void OnSelectCharacter(int hero) => selectMsg.OnSelectedID?.Invoke(hero);

    /// <summary>Shows only heroes whose id or name contains the text.</summary>
    private void CorrectionList(string text)
    {
        curHeroDatas.RemoveRange(1, curHeroDatas.Count - 1);
        if (Center.RetriveData<FileData>() is { } tables)
        {
            curHeroDatas.AddRange(tables.m_HeroInfo.GetHeroList().Values.Where(hero =>
                (dataConditions.Length == 0 || dataConditions.Contains(hero.Type)) &&
                (hero.Id.ToString().Contains(text, StringComparison.Ordinal) || Text(hero.NameId).Contains(text, StringComparison.Ordinal))));
        }
        _controller.ReloadData(keepsPosition: false);
    }
}

/// <summary>A row with a hero.</summary>
public sealed class HeroCellView : CellView
{
    /// <summary>Assets that were already looked for, so that each is loaded only once.</summary>
    private static Dictionary<int, EngineObject?>? loadedAsset = [];

    private HeroBaseInfo? _hero;
    private Action<int>? selected;

    public void SetData(HeroBaseInfo? hero, Action<int> onSelected)
    {
        _hero = hero;
        selected = onSelected;
        IEnumerable<int> units = hero switch
        {
            null => [],
            { Team: null or "" } => [hero.Id],
            _ => ReadUnits(hero.Team),
        };
        var hasModel = hero != null && units.All(static unit => ResourcesMgr.IsExistHeroAsset(unit, ref loadedAsset));
        Transform.DeepFindComponent<Label>("txt_Info")!.Text = hero == null ? "None" : $"{hero.Id}__{Text(hero.NameId)}";
        Transform.DeepFindComponent<Image>("img_Preview")!.Show(hero == null ? null : UIResourcesMgr.GetInstance().GetHeroIcon_Middle(hero.Id));
        Transform.DeepFindChild("txt_IsCouple")!.Owner.SetActive(!string.IsNullOrEmpty(hero?.Team)); // marks armies of several heroes or soldiers
        var assets = Transform.DeepFindComponent<Label>("txt_ExitInfo")!;
        assets.Text = hasModel ? "资源已配置" : "资源未配置"; // "has a model", "has no model"
        assets.Color = hasModel ? Color.Parse("#FFEB04") : Color.Parse("#FF00FF");
    }

    protected override void Started() => GetComponent<Button>()!.Clicked.Add(Btn_This_OnClick);

    private void Btn_This_OnClick() => selected?.Invoke(_hero?.Id ?? -1); // -1 for no hero

    /// <summary>Returns the ids of the heroes or soldiers in an army, such as 301 and 302 for "301|3;302|2".</summary>
    private static IEnumerable<int> ReadUnits(string team)
    {
        foreach (var part in team.Split(';'))
        {
            if (part.Split('|') is [var unit, _, ..] && int.TryParse(unit, out var id))
            {
                yield return id;
            }
        }
    }
}
