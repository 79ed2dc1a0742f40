using GameUtils;
using Vantor.Game.WorldMap;
using Vantor.Sys.Arena;
using Vantor.Sys.KingExpedition;
using Vantor.Sys.WorldMap;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.UI.WorldMap;

/// <summary>Functions that menus, labels and the mini-map share.</summary>
public sealed class WorldUIUtil : Singleton<WorldUIUtil>
{
    /// <summary>The sides in the order in which <see cref="GetAttackDir"/> tries them, and the codes that it returns.</summary>
    private static readonly (LayoutDirection Side, int Code)[] _sides =
        [(LayoutDirection.Left, 5), (LayoutDirection.Right, 3), (LayoutDirection.Up, 2), (LayoutDirection.Down, 4)];

    private WorldUIUtil()
    {
    }

    private static HomeLayerLogic? Layer => WorldMapSystem.Instance.currentMap is var map && map != null ? map.logic.homeLayerLogic : null;

    /// <summary>Returns a monster's or an NPC's id in the NPC table; -1 if the unit isn't on the map.</summary>
    public int GetNpcId(EUnitType type, ulong id)
    {
        if (WorldMapSystem.Instance.GetUnitData(type, id) is { } data)
        {
            return UnitLayoutInfo.GetNpcId(data);
        }
        WorldMapSystem.LogWarning("Monster data is null  unitType:{0}, unitID:{1} ", type, id);
        return -1;
    }

    /// <param name="point">A point in screen coordinates. Its z is negative behind the camera.</param>
    /// <param name="border">How far outside the screen the point may be, in screen coordinates.</param>
    public bool IsOutOfScreen(Vector3 point, int border) =>
        point.X < -border || point.Y < -border || point.X > Screen.Width + border || point.Y > Screen.Height + border || point.Z < 0;

    /// <summary>Whether the server is looking for the player's opponents in the borderland.</summary>
    /// <param name="showTips">Whether to show this in a dialog, where the player can cancel the search.</param>
    public bool IsBorderlandMatching(bool showTips)
    {
        var isMatching = BorderlandSys.GetInstance().isMatching;
        if (isMatching && showTips)
        {
            OfferToStop(SharedTexts.WaitsForBorderland, SharedTexts.StopSearching, BorderlandSys.GetInstance().RequestPVPMatchCancel);
        }
        return isMatching;
    }

    /// <summary>Whether a player accepts duels.</summary>
    /// <param name="showTips">Whether to show this in a dialog, where the player can stop accepting duels. Only for the player's own id.</param>
    public bool IsPVP(ulong userId, bool showTips)
    {
        var map = MainMapSys.GetInstance().map;
        if (map == null || map.logic.homeLayerLogic.GetUnitLogic(EUnitType.Home, userId)?.data is not HomeData { role.isPVP: true })
        {
            return false;
        }
        if (showTips)
        {
            OfferToStop(SharedTexts.YouAcceptDuels, SharedTexts.RefuseDuels, static () => MainMapSys.GetInstance().RequestMapPVP(isOn: false));
        }
        return true;
    }

    /// <summary>Sends the player's own island to a point.</summary>
    /// <param name="source">The purpose of the march. It is reported back on arrival.</param>
    public void MoveToTargetPos(Vector3 point, EPathSource source) =>
        Move(WorldMapSystem.Instance.currentMap!.GetServerWorldPosByClientWorldPos(point), source);

    /// <summary>Sends the player's own island to a cell.</summary>
    public void MoveToTargetPos(Vector2Int cell, EPathSource source) =>
        Move(WorldMapSystem.Instance.currentMap!.GetServerWorldPosByHomePos(cell), source);

    /// <summary>
    /// Returns the free side of a monster that is nearest to the player's own island. 2 is above, 3 right, 4 below and 5 left; 0 means that no side is free.
    /// </summary>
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
        var homeDirection = Direction(layer.mapLogic.map.GetCellPosByServerWorldPos(PlayerSys.GetInstance().GetUserPos()) - monster.cellPos);
        var highestScore = float.MinValue;
        var nearestSide = 0;
        foreach (var (side, code) in _sides)
        {
            var offset = side switch
            {
                LayoutDirection.Left => new Vector2(-halfWidth, 0),
                LayoutDirection.Right => new Vector2(halfWidth, 0),
                LayoutDirection.Up => new Vector2(0, halfHeight),
                _ => new Vector2(0, -halfHeight),
            };
            var score = Vector2.Dot(homeDirection, Direction(offset));
            if (free[(int)side] && score > highestScore)
            {
                highestScore = score;
                nearestSide = code;
            }
        }
        return nearestSide;
    }

    /// <summary>Returns the first unit of a kind with this id in the NPC table; null if there is none on the map.</summary>
    public UnitData? GetUnitDataByExtraId(EUnitType type, int npcId) =>
        Layer?.data.GetUnitDatas(type).FirstOrDefault(unit => UnitLayoutInfo.GetNpcId(unit) == npcId);

    /// <summary>Returns the logic of the first unit of a kind with this id in the NPC table; null if there is none on the map.</summary>
    public UnitLogic? GetUnitLogicByExtraId(EUnitType type, int npcId) =>
        GetUnitDataByExtraId(type, npcId) is { } data ? Layer!.GetUnitLogic(data.uType, data.id) : null;

    /// <summary>Whether the player can collect or do something in a feature.</summary>
    public bool CheckFunctionRedPoint(FunctionOpenType feature) => PlayerSys.GetInstance().CheckFunctionOpened(feature) && feature switch
    {
        Feature.Expedition => HasExpeditionIncome(),
        Feature.SkyArena => PlunderArenaSys.GetInstance().CheckPlunderTaskHasReward(),
        // A reward box is ready, or the player has the maximum number of attempts.
        Feature.Showdown => ArenaSys.GetInstance().RewardBoxState == ArenaSys.BoxIsFull || ArenaSys.GetInstance().GetFightCount() == SchemeMgr.singleton.GetArenaInfoMgr().ArenaBaseInfo.MaxNum,
        Feature.TreasureMaps => MainMapSys.GetInstance().HasTreasureCanUse,
        Feature.MonsterSiege => MainMapSys.GetInstance() is { siegeState: SiegeState.Opened, hasAvailableReward: true },
        _ => false,
    };

    /// <summary>Whether the expedition has a free reward, or a box that has been filling for hours.</summary>
    private static bool HasExpeditionIncome()
    {
        if (KingExpeditionSys.GetInstance().GetKingExpeditionData() is not { T1: var boxStart } data)
        {
            return false;
        }
        var hasFreeReward = data.CurChapterId != 0 && data.DailyFreeNum > 0;
        return hasFreeReward || (boxStart != 0 && SysMgr.GetInstance().ServerTime_Second - boxStart >= GlobalInfo.TreasureTip);
    }

    private static void Move(Vector2Int target, EPathSource source) =>
        WorldMapSystem.Instance.RequestMoveToTargetPos(target, new PathData.ArrivedAttachment(source, value: 0).Pack()); // 0: no menu opens on arrival

    /// <summary>Shows a dialog with a text and a button that stops something.</summary>
    private static void OfferToStop(int text, int button, Action stop)
    {
        const int keepWaitingText = 306107;
        MessagePanelMgr.GetInstance().ShowConfirmPanel(Text(SharedTexts.Notice), Text(text), Text(keepWaitingText), Text(button), (answer, _, _) =>
        {
            if (answer == ConfirmPanel.ConfirmPanelResult.CANCEL) // the second button, which stops
            {
                stop();
            }
        });
    }

    private static Vector2 Direction(Vector2 vector) => vector == Vector2.Zero ? vector : Vector2.Normalize(vector);
}
