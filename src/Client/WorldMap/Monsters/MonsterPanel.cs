using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.UI.World;

/// <summary>The base class of the panels about a monster, with its name, its possible loot, and a button to attack it.</summary>
public abstract class MonsterPanel : UIBase_Panel
{
    private readonly List<DropInfo> _dropInfoList = [];

    /// <summary>Called once when the panel closes: the callback from <see cref="Init"/>, and callbacks that close the panels opened from this one.</summary>
    private Action? _onClose;
    private Func<EUnitType, ulong, bool>? _attackFunction;
    private Label _textTime = null!;

    /// <summary>The displayed seconds until the lord, a strong monster, leaves; -1 if no time is displayed.</summary>
    private long _shownTime = -1;
    private InfiniteScrollView2 _drops = null!;

    protected EUnitType _unitType { get; private set; }

    protected ulong _unitId { get; private set; }

    /// <summary>
    /// The state of the lord, a strong monster with guards. A guard's panel has the state of its lord. Null for all other monsters, and until the server
    /// has answered.
    /// </summary>
    protected LordMonsterInfoData? _uiData { get; private set; }

    /// <summary>Name of the control with the parts of the skin for this kind of monster.</summary>
    protected abstract string Group { get; }

    /// <summary>Name of the control that lists the possible loot.</summary>
    protected abstract string DropList { get; }

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.World.Prefab.MonsterInfoPanel_prefab;

    /// <param name="attackFunction">Attacks the monster with this type and id, or sends the player's island there if it is too far away. The result isn't used.</param>
    /// <param name="canAttack">Whether the attack button is shown at once. If not, it appears when the player's island has arrived.</param>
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

    /// <summary>Shows the attack button. Called when the player's island has arrived beside the monster.</summary>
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
        var callbacks = _onClose;
        _onClose = null;
        callbacks?.Invoke();
        base.OnClosed();
    }

    /// <summary>Attacks the monster, or sends the player's island there if it is too far away. Closes the panel.</summary>
    protected abstract void Challenge();

    protected void Attack() => _attackFunction?.Invoke(_unitType, _unitId);

    /// <summary>Returns the monster's row in the NPC table; null if the monster isn't on the map.</summary>
    protected abstract NPCInfo? FindNpc();

    /// <summary>Shows the initial contents that only this kind of monster has.</summary>
    protected abstract void Show();

    /// <summary>Called when the server has sent the lord's state.</summary>
    protected virtual void ShowLord(LordMonsterInfoData lord)
    {
    }

    protected override void Frame() => ShowTime();

    /// <summary>Opens a panel that closes together with this one.</summary>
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
        var seconds = _uiData == null ? -1 : SysMgr.GetInstance().SecondsUntil(_uiData.deathTime);
        if (seconds != _shownTime)
        {
            _shownTime = seconds;
            _textTime.Text = $"{Text(SharedTexts.TimeLeft)}{Colon}<color=#ff7200>{TimeSpan.FromSeconds(seconds)}</color>";
        }
    }

    /// <param name="lootId">Id of the monster's possible loot in the table of drops.</param>
    private void ShowDrops(int lootId)
    {
        var table = SchemeMgr.singleton.GetDropInfoMgr();
        _dropInfoList.AddRange((table.GetDropInfoIdList(lootId)?._List ?? []).SelectMany(entry => table.GetDropInfoList(entry)?._List ?? []));
        if (_dropInfoList.Count > 0)
        {
            _drops.Init(_dropInfoList.Count, GoodsItem.Template);
        }
    }

    private void ShowDrop(SceneObject cell, int index)
    {
        const int resourceType = 1;
        var goods = cell.GetOrAddComponent<GoodsItem>(static added => added.ExplainOnClick());
        var drop = _dropInfoList[index];
        // Negative ids stand for resources.
        goods.InitItem(index, drop.ItemType == resourceType ? -drop.ItemId : drop.ItemId, drop.Max);
    }
}
