using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.UI.World;

/// <summary>About one monster: who it is, what it may leave behind, how long it stays, and a button to attack it.</summary>
public abstract class MonsterPanel : UIBase_Panel
{
    private readonly List<DropInfo> _dropInfoList = [];

    /// <summary>Told once when the panel closes: whoever has opened it, and what was opened from it.</summary>
    private Action? _onClose;
    private Func<EUnitType, ulong, bool>? _attackFunction;
    private Label _textTime = null!;

    /// <summary>Seconds; -1 for none.</summary>
    private long _shownTime = -1;
    private InfiniteScrollView2 _drops = null!;

    protected EUnitType _unitType { get; private set; }

    protected ulong _unitId { get; private set; }

    /// <summary>The lord, or the one whom the monster guards; null until the server has told.</summary>
    protected LordMonsterInfoData? _uiData { get; private set; }

    /// <summary>The parts of the skin that are for this kind of monster.</summary>
    protected abstract string Group { get; }

    protected abstract string DropList { get; }

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.World.Prefab.MonsterInfoPanel_prefab;

    /// <param name="attackFunction">Attacks the monster.</param>
    /// <param name="canAttack">At once; otherwise when the player's home has arrived.</param>
    /// <param name="onClose">Called once when the panel closes.</param>
    public void Init(EUnitType unitType, ulong unitId, Func<EUnitType, ulong, bool> attackFunction, bool canAttack, Action onClose)
    {
        _unitType = unitType;
        _unitId = unitId;
        _attackFunction = attackFunction;
        _onClose += onClose;
        if (FindNpc() is not { } npc)
        {
            WorldMapSystem.LogWarning("monster data is null ");
            return;
        }
        Controls.Get("Btn_Challenge").SetActive(canAttack);
        Controls.Get<Label>("Text_Lv").Text = $"{GameStringMgr.GetInstance().GetLv()}{npc.Lv}";
        Controls.Get<Label>("TitleTxt").Text = Text(npc.NameId);
        Controls.Get<Image>("Image_Monster").Sprite = UIResourcesMgr.GetInstance().GetHeroIcon_Middle(npc.RoleIcon);
        Show();
        ShowDrops(npc.DropList);
    }

    /// <summary>The player's home is beside the monster.</summary>
    public void OnApproachArrived() => Controls.Get("Btn_Challenge").SetActive(true);

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        Controls.OnClick("Btn_Challenge", Challenge);
        Controls.Get("Btn_Challenge").SetActive(false);
        Controls.Get(Group).SetActive(true);
        _textTime = Controls.Get<Label>("Text_Time");
        _drops = Controls.Get<InfiniteScrollView2>(DropList);
        _drops._OnItemShow += ShowDrop;
        this.Hear<LordMonsterInfoData>(SysMessageTypes.SMT_WorldMap_GetLordMonsterInfoResp, (ret_code, info) =>
        {
            if (ret_code == 0)
            {
                _uiData = info;
                ShowTime();
                ShowLord(info);
            }
        });
    }

    public override void OnClosed()
    {
        var listeners = _onClose;
        _onClose = null;
        listeners?.Invoke();
        base.OnClosed();
    }

    /// <summary>Attacks, and closes the panel.</summary>
    protected abstract void Challenge();

    protected void Attack() => _attackFunction?.Invoke(_unitType, _unitId);

    /// <summary>Null when the monster isn't on the map.</summary>
    protected abstract NPCInfo? FindNpc();

    /// <summary>What else there is to show at first.</summary>
    protected abstract void Show();

    /// <summary>The server has told how the lord is.</summary>
    protected virtual void ShowLord(LordMonsterInfoData lord)
    {
    }

    protected override void Frame() => ShowTime();

    /// <summary>It closes with this one.</summary>
    protected P OpenBeside<P>() where P : UIBase, new()
    {
        var panel = UIMgr.instance.OpenPanel<P>();
        _onClose += () =>
        {
            if (panel != null)
            {
                panel.Close();
            }
        };
        return panel;
    }

    private void ShowTime()
    {
        const int timeLeft = 45;
        var left = _uiData == null ? -1 : SysMgr.GetInstance().SecondsUntil(_uiData.deathTime);
        if (left != _shownTime)
        {
            _shownTime = left;
            _textTime.Text = $"{Text(timeLeft)}{Colon}<color=#ff7200>{TimeSpan.FromSeconds(left)}</color>";
        }
    }

    private void ShowDrops(int dropList)
    {
        var drops = SchemeMgr.singleton.GetDropInfoMgr();
        foreach (var entry in drops.GetDropInfoIdList(dropList)?._List ?? [])
        {
            _dropInfoList.AddRange(drops.GetDropInfoList(entry)?._List ?? []);
        }
        if (_dropInfoList.Count > 0)
        {
            _drops.Init(_dropInfoList.Count, GoodsItem.Template);
        }
    }

    private void ShowDrop(SceneObject cell, int index)
    {
        const int resource = 1;
        if (!cell.TryGetComponent<GoodsItem>(out var goods))
        {
            goods = cell.AddComponent<GoodsItem>();
            goods.ExplainOnClick();
        }
        var drop = _dropInfoList[index];
        goods.InitItem(index, drop.ItemType == resource ? -drop.ItemId : drop.ItemId, drop.Max);
    }
}
