using GameUtils;
using Vantor.Game.WorldMap;
using Vantor.Sys.Arena;
using Vantor.Sys.KingExpedition;
using Vantor.Sys.WorldMap;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.UI.WorldMap;

/// <summary>What menus, labels and the mini-map all ask.</summary>
public sealed class WorldUIUtil : Singleton<WorldUIUtil>
{
    /// <summary>For <see cref="GetAttackDir"/>: the sides in the order in which they are tried, and their codes.</summary>
    private static readonly (LayoutDirection Side, int Code)[] _sides =
        [(LayoutDirection.Left, 5), (LayoutDirection.Right, 3), (LayoutDirection.Up, 2), (LayoutDirection.Down, 4)];

    private WorldUIUtil()
    {
    }

    private static HomeLayerLogic? Layer => WorldMapSystem.Instance.currentMap is var map && map != null ? map.logic.homeLayerLogic : null;

    /// <summary>The row of a monster or a person; -1 when he isn't on the map.</summary>
    public int GetNpcId(EUnitType type, ulong id)
    {
        if (WorldMapSystem.Instance.GetUnitData(type, id) is { } data)
        {
            return UnitLayoutInfo.GetNpcId(data);
        }
        WorldMapSystem.LogWarning("Monster data is null  unitType:{0}, unitID:{1} ", type, id);
        return -1;
    }

    /// <param name="point">Of the screen; its depth is negative behind the camera.</param>
    /// <param name="border">How far out it may be.</param>
    public bool IsOutOfScreen(Vector3 point, int border) =>
        point.X < -border || point.Y < -border || point.X > Screen.Width + border || point.Y > Screen.Height + border || point.Z < 0;

    /// <summary>Whether an opponent is being sought for the borderland. The player can't do anything else meanwhile.</summary>
    /// <param name="showTips">Says so, and offers to end it.</param>
    public bool IsBorderlandMatching(bool showTips)
    {
        const int waits = 310010;
        const int stop = 509009;
        var isMatching = BorderlandSys.GetInstance().isMatching;
        if (isMatching && showTips)
        {
            OfferToStop(waits, stop, BorderlandSys.GetInstance().RequestPVPMatchCancel);
        }
        return isMatching;
    }

    /// <summary>Whether others can duel with him.</summary>
    /// <param name="showTips">As above.</param>
    public bool IsPVP(ulong userId, bool showTips)
    {
        const int duels = 306108;
        const int stop = 306104;
        var map = MainMapSys.GetInstance().map;
        if (map == null || map.logic.homeLayerLogic.GetUnitLogic(EUnitType.Home, userId)?.data is not HomeData { role.isPVP: true })
        {
            return false;
        }
        if (showTips)
        {
            OfferToStop(duels, stop, static () => MainMapSys.GetInstance().RequestMapPVP(false));
        }
        return true;
    }

    /// <summary>The player's own home sails there.</summary>
    /// <param name="source">What for; it comes back with the arrival.</param>
    public void MoveToTargetPos(Vector3 point, EPathSource source) =>
        Move(WorldMapSystem.Instance.currentMap!.GetServerWorldPosByClientWorldPos(point), source);

    public void MoveToTargetPos(Vector2Int cell, EPathSource source) =>
        Move(WorldMapSystem.Instance.currentMap!.GetServerWorldPosByHomePos(cell), source);

    /// <summary>The free side of a monster that is nearest to the player's own home.</summary>
    /// <returns>2 above, 3 right, 4 below, 5 left; 0 when none is free.</returns>
    public int GetAttackDir(EUnitType type, ulong id)
    {
        if (Layer is not { } layer || layer.unitLayoutInfo.Check4Direction(id) is var free && !free.Contains(true))
        {
            return 0;
        }
        if (WorldMapSystem.Instance.GetUnitData(type, id) is not { } monster)
        {
            WorldMapSystem.LogWarning("monster data is null ");
            return 0;
        }
        if (SchemeMgr.singleton.GetNpcInfoMgr().GetNPCInfo(GetNpcId(type, id)) is not { } npc)
        {
            return 0;
        }
        var halfWidth = (npc.PlotWidth + 1) / 2;
        var halfHeight = (npc.PlotHeight + 1) / 2;
        var home = Direction(layer.mapLogic.map.GetCellPosByServerWorldPos(PlayerSys.GetInstance().GetUserPos()) - monster.cellPos);
        var best = -100f;
        var result = 0;
        foreach (var (side, code) in _sides)
        {
            var way = side switch
            {
                LayoutDirection.Left => new Vector2(-halfWidth, 0),
                LayoutDirection.Right => new Vector2(halfWidth, 0),
                LayoutDirection.Up => new Vector2(0, halfHeight),
                _ => new Vector2(0, -halfHeight),
            };
            var score = Vector2.Dot(home, Direction(way));
            if (free[(int)side] && score > best)
            {
                best = score;
                result = code;
            }
        }
        return result;
    }

    /// <summary>The first one with this row; null when there is none on the map.</summary>
    public UnitData? GetUnitDataByExtraId(EUnitType type, int npcId) =>
        Layer?.data.GetUnitDatas(type).FirstOrDefault(unit => UnitLayoutInfo.GetNpcId(unit) == npcId);

    public UnitLogic? GetUnitLogicByExtraId(EUnitType type, int npcId) =>
        GetUnitDataByExtraId(type, npcId) is { } data ? Layer!.GetUnitLogic(data.uType, data.id) : null;

    /// <summary>Whether the person who leads to a feature has something for the player.</summary>
    public bool CheckFunctionRedPoint(FunctionOpenType feature) => PlayerSys.GetInstance().CheckFunctionOpened(feature) && feature switch
    {
        FunctionOpenType.试炼幻境 => HasExpeditionIncome(),
        FunctionOpenType.天空竞技场 => PlunderArenaSys.GetInstance().CheckPlunderTaskHasReward(),
        FunctionOpenType.勇者对决 => ArenaSys.GetInstance().RewardBoxState == 1 || ArenaSys.GetInstance().GetFightCount() == SchemeMgr.singleton.GetArenaInfoMgr().ArenaBaseInfo.MaxNum,
        FunctionOpenType.藏宝图任务 => MainMapSys.GetInstance().HasTreasureCanUse,
        FunctionOpenType.怪物攻城 => MainMapSys.GetInstance() is { siegeState: SiegeState.Opened, hasAvailableReward: true },
        _ => false,
    };

    /// <summary>Free rewards, or a box that has filled for long. So has one that begins only later, by the server's clock.</summary>
    private static bool HasExpeditionIncome() => KingExpeditionSys.GetInstance().GetKingExpeditionData() is { } data &&
        ((data.CurChapterId != 0 && data.DailyFreeNum > 0) || (data.T1 != 0 && SysMgr.GetInstance().ServerTime_Second - data.T1 >= GlobalInfo.TreasureTip));

    private static void Move(Vector2Int place, EPathSource source) =>
        WorldMapSystem.Instance.RequestMoveToTargetPos(place, new PathData.ArrivedAttachment(source, 0).Pack());

    private static void OfferToStop(int text, int button, Action stop)
    {
        const int title = 11;
        const int goOn = 306107;
        MessagePanelMgr.GetInstance().ShowConfirmPanel(Text(title), Text(text), Text(goOn), Text(button), (answer, _, _) =>
        {
            if (answer == ConfirmPanel.ConfirmPanelResult.CANCEL)
            {
                stop();
            }
        });
    }

    private static Vector2 Direction(Vector2 way) => way == Vector2.Zero ? way : Vector2.Normalize(way);
}
