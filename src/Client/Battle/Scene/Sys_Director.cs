using R3;
using Vantor.Battle.Components;
using Vantor.Battle.Pools;
using Vantor.Game.Map;
using Vantor.UI.Battle;

namespace Vantor.Battle;

/// <summary>
/// Controls what is visible in a battle: the islands, the heroes before the start, and the camera. The attackers' islands fly to the attacked one and
/// collide with it.
/// </summary>
public sealed partial class Sys_Director : ISystem
{
    /// <summary>Value of eBattleStatus once the battle has started.</summary>
    private const int _started = 1;

    private readonly List<IDisposable> Disposables = [];
    [Injected] private Comp_DataMgr? comp_Data;
    private BattleEventsService? battleEventsService;

    /// <summary>The field from above, with a pixel for each cell: white for the plots of buildings.</summary>
    private readonly Texture tex_MaskTex = new(0, 0) { Filter = TextureFilter.Point };

    public void Init()
    {
        Disposables.Hear<BattleMessageEnum.BattleLinkResult>(BattleLinkResult);
        Disposables.Hear<BattleMessageEnum.InitialReady>(InitialReady);
        Disposables.Hear<BattleMessageEnum.BattleStart>(_ => BattleStart());
        Disposables.Hear<BattleMessageEnum.BattleFieldStart>(_ => TargetHeroShowOff());
        Disposables.Hear<BattleMessageEnum.ChangeTarget>(_ => TargetHeroShowOff());
        Disposables.Hear<BattleMessageEnum.RefreshMapData>(_ => RefreshMapData());
        Disposables.Hear<BattleMessageEnum.OnHomesCollide>(OnHomesCollide);
        Disposables.Hear<BattleMessageEnum.HomeCollideCamMove>(HomeCollideCamMove);
        Disposables.Hear<BattleMessageEnum.SetEntityVisible>(SetEntityVisible);
        Disposables.Hear<BattleMessageEnum.Prepare_SelectDir>(Prepare_SelectDir);
        Disposables.Hear<BattleMessageEnum.OnEntityDead>(OnEntityDead);
        Disposables.Hear<BattleMessageEnum.OnCameraZoom>(OnCameraZoom);
        Disposables.Hear<BattleMessageEnum.PlayerDefeated>(StopFollowingBattle);
        Disposables.Hear<BattleMessageEnum.HomeDefendRoundChanged>(_ => OnHomeDefenseRoundChanged());

        SetEffectGear(MinCameraHeight); // until the camera moves
    }

    public void Destroy()
    {
        Disposables.DisposeAll();
        battleEventsService?.Dispose();
        battleEventsService = null;
        ShowEffects(_allEffects);
        Shader.Globals.SetTexture("_BattleMask", null);
        EngineObject.Destroy(tex_MaskTex);
    }

    /// <summary>Opens the screen before the battle. Called when the server has answered whether the battle takes place.</summary>
    private void BattleLinkResult(BattleMessageEnum.BattleLinkResult message)
    {
        const int takesPlace = 1;
        if (message.eResult != takesPlace || message.comp_Data == null)
        {
            return;
        }
        comp_Data = message.comp_Data;
        var kind = comp_Data.Kind;
        if (kind.Backdrop is var (model, position, size) && Sys_ActorPoolMgr.GetPool(model) is { } pool)
        {
            var backdrop = pool.Rent().Transform;
            (backdrop.Position, backdrop.LocalScale) = (position, new Vector3(size));
        }
        const int notStarted = 0;
        // The player first places the heroes of an automatic battle, on a screen that is opened elsewhere.
        var isPlacingHeroes = kind.IsAutomatic && comp_Data is { ePattern: E_Pattern.Battle, eBattleStatus: notStarted };
        // A battle inside a panel is only a small picture there, without an opponent to select.
        if (!kind.IsInsidePanel && !isPlacingHeroes)
        {
            Open_Pnl_SelectOpponent(message.eResult, comp_Data);
        }
    }

    private static void Open_Pnl_SelectOpponent(short result, Comp_DataMgr data)
    {
        UIMgr.instance.OpenPanel<SelectOpponentPanel>();
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_Battle_Open_Pnl_SelectOpponent, result, data);
    }

    /// <summary>Shows the attacked island and its defenders. After a reconnect, also shows the attackers' islands that have already arrived.</summary>
    private void InitialReady(BattleMessageEnum.InitialReady message)
    {
        const int notLoaded = 0;
        if (message.resp == notLoaded || comp_Data == null)
        {
            return;
        }
        foreach (var role in comp_Data.roleDatas.Values.Where(static role => role.camp != E_Camp.eNull)) // skips players without a side
        {
            var hasArrived = Sys_DataMgr.Get_HomeEntity(role.battlePlayerTmpID).Get<Comp_ActorNode>()?.actorTrans.IsActive == true;
            MessageBroker.Default.Publish(new BattleMessageEnum.SetEntityVisible
            {
                markID = role.battlePlayerTmpID,
                eEntity = (short)E_Entity.Home,
                visible = role.camp == E_Camp.Defend || comp_Data.Kind.IsAutomatic || (comp_Data.eBattleStatus == _started && hasArrived),
            });
        }
        // With PVP, the attacked player takes part, and sends the heroes during the battle.
        if (comp_Data.Kind is { IsAutomatic: false, Process: not E_ProcessType.PVP })
        {
            TargetHeroShowOn();
        }
    }

    /// <summary>Places the heroes of the attacked island in front of their buildings, until the battle begins.</summary>
    private void TargetHeroShowOn()
    {
        if (comp_Data!.eBattleStatus == _started || comp_Data.TryGetRoleData(comp_Data.targetUID) is not { } target)
        {
            return;
        }
        var turn = Rotations.FromEuler(0, Utility.Get_RotAngleY_ByDir((short)target.dir), 0);
        foreach (var army in HeroesOf(target))
        {
            // In the data, each building is an army, too. BaseId is the army id of the building in which the hero is stationed.
            var buildingArmy = target.Armies.Values.FirstOrDefault(building => building.eEntity == E_Entity.Build && building.ArmyId == army.BaseId);
            var building = buildingArmy?.UnitDatas.FirstOrDefault()?.model;
            if (building == null)
            {
                continue;
            }
            foreach (var unit in army.UnitDatas.Where(static unit => !unit.created)) // those that the battle hasn't placed on the field
            {
                unit.model = unit.model == null ? Sys_ActorPoolMgr.GetPool(unit.tableId, E_Entity.Hero, comp_Data.LookOf(target))?.Rent() : unit.model;
                unit.model.IfThere(model =>
                {
                    model.Transform.Position = Sys_Crowd.InFrontOfBuilding(building.Transform.Position);
                    model.Transform.LocalScale = new Vector3(BattleLook.HeroSize);
                    model.Transform.Rotation = turn;
                });
            }
        }
    }

    /// <summary>Hides the heroes that stood in front of their buildings before the battle.</summary>
    private void TargetHeroShowOff()
    {
        if (comp_Data is not { Kind.IsAutomatic: false } || comp_Data.TryGetRoleData(comp_Data.targetUID) is not { } target)
        {
            return;
        }
        foreach (var unit in HeroesOf(target).SelectMany(static army => army.UnitDatas).Where(static unit => !unit.created))
        {
            unit.model.IfThere(static model => model.Owner.SetActive(false));
        }
    }

    /// <summary>Returns a player's heroes, except bosses who must be defeated like a core.</summary>
    private static IEnumerable<ArmyData> HeroesOf(RoleData role) =>
        role.Armies.Values.Where(static army => army.eEntity == E_Entity.Hero && army.Core == 0);

    /// <summary>Starts the scripted events of the battle, such as heroes and monsters who speak.</summary>
    private void BattleStart()
    {
        var dungeon = (int)(comp_Data?.targetUID ?? 0); // enemies that aren't players have the id of their dungeon as a user id
        if (comp_Data?.Kind.HasSpeech == true &&
            SchemeMgr.singleton.GetBattleEventMgr().ContainsBattleEvent(dungeon, out var events))
        {
            battleEventsService = new BattleEventsService(dungeon, events);
        }
    }

    /// <summary>Updates the mask of the field when an island begins to fly in. All materials can read it as "_BattleMask", but none does yet.</summary>
    private void RefreshMapData()
    {
        const int maxMaskSize = 176;
        if (BattleScheduler.singleton.ECombatPhase == E_CombatPhase.PREPARE)
        {
            return;
        }
        var cells = MapData.GetInstance().GetFightGrid();
        tex_MaskTex.Resize(Math.Min(cells.GetLength(0), maxMaskSize), Math.Min(cells.GetLength(1), maxMaskSize));
        for (var x = 0; x < tex_MaskTex.Width; x++)
        {
            for (var y = 0; y < tex_MaskTex.Height; y++)
            {
                tex_MaskTex.SetPixel(x, y, cells[x, y].GridType == MapGridData.Covered ? Color.White : Color.Black);
            }
        }
        tex_MaskTex.Apply();
        Shader.Globals.SetTexture("_BattleMask", tex_MaskTex);
    }

    private static void SetEntityVisible(BattleMessageEnum.SetEntityVisible message)
    {
        if (Sys_DataMgr.Get_Entity(message.markID, (E_Entity)message.eEntity).Get<Comp_ActorNode>() is { } actor)
        {
            actor.actorTrans.IsActive = message.visible;
        }
    }

    /// <summary>Lets a dragged hero snap to the plot of a fallen building.</summary>
    private static void OnEntityDead(BattleMessageEnum.OnEntityDead message)
    {
        if (message.eEntity == E_Entity.Build && Sys_DataMgr.Get_Entity(message.markID, E_Entity.Build).Get<Comp_Entity>() is { } building &&
            Sys_DataMgr.Get_Entity(building.ParentMarkID, E_Entity.Plot).Get<Comp_BattleUnit>() is { } plot)
        {
            plot.b_IsPlacable = true;
        }
    }

    /// <summary>Moves the camera back to the player's core, because the next attackers arrive soon.</summary>
    private void OnHomeDefenseRoundChanged()
    {
        if (comp_Data != null && comp_Data.playerDics.TryGetValue(comp_Data.ownerUID, out var player))
        {
            Sys_DataMgr.Lock_To_Player(player);
        }
    }
}
