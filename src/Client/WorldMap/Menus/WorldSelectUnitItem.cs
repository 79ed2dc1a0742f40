using Vantor.Game.WorldMap;

namespace Vantor.UI.WorldMap;

/// <summary>A row in the list of units at the same place.</summary>
public sealed class WorldSelectUnitItem : SkinPart
{
    private Action<WorldSelectUnitItem>? _onItemClick;

    public ulong id { get; private set; }

    public EUnitType type { get; private set; }

    public void Init(ulong unit, EUnitType kind, Action<WorldSelectUnitItem> onClick)
    {
        id = unit;
        type = kind;
        _onItemClick = onClick;
        if (kind != EUnitType.Home)
        {
            ShowNpc();
        }
        else if (WorldMapSystem.Instance.GetUnitData(kind, unit) is HomeData { role: var role })
        {
            Show(UIResourcesMgr.GetInstance().GetPlayerHeadIcon(role.faceId), Label.Escape(role.name), WithLevel(role.level));
        }
    }

    public void Select(bool isSelect) => Controls.Get("Select").SetActive(isSelect);

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() => _onItemClick?.Invoke(this));

    private void ShowNpc()
    {
        if (SchemeMgr.singleton.GetNpcInfoMgr().GetNPCInfo(WorldUIUtil.singleton.GetNpcId(type, id)) is { } npc)
        {
            var isMonster = type.isTargetType(EUnitType.Monster);
            Show(UIResourcesMgr.GetInstance().GetHeroIcon_Small(npc.RoleIcon), $"<color=#ffdd3b>{Text(npc.NameId)}</color>", isMonster ? WithLevel(npc.Lv) : "NPC");
        }
    }

    private void Show(Sprite? face, string name, string levelOrNpc)
    {
        Controls.Get<Image>("Icon").Sprite = face;
        Controls.Get<Label>("Text_Name").Text = name;
        Controls.Get<Label>("Text_Type").Text = levelOrNpc;
    }

    private static string WithLevel(int level) => GameStringMgr.GetInstance().GetLv() + level;
}
