using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.Battle.Pools;

namespace Vantor.Tests.Battle;

/// <summary>
/// A battlefield on which the battle rules stand still, so that only the test's actions happen. Tests place units there. The mark of a unit is its id in
/// the battle.
/// </summary>
internal sealed class PracticeField
{
    /// <summary>Width of a cell of the field.</summary>
    public const float CellSize = 1.5f;

    /// <summary>The id in the design tables of the heroes that <see cref="AddHero"/> places.</summary>
    public const int HeroId = 2001;

    private readonly TestGame _game;

    /// <summary>The mark of the last unit that was placed. The game's own marks are lower.</summary>
    private int _lastMark = 900_000;

    public PracticeField(TestGame game)
    {
        _game = game;
        Open();
    }

    public static Comp_DataMgr BattleData => BattleScheduler.singleton.comp_DataMgr!;

    /// <summary>The player's id in the battle.</summary>
    public static int OwnPlayer => BattleData.playerDics[BattleData.ownerUID];

    /// <summary>Starts a practice battle, and stops its rules.</summary>
    public void Open()
    {
        const int ownDungeon = 1, enemyDungeon = 2; // dungeons are islands from the design tables
        BattleScheduler.singleton.RequestBattle(E_CombatType.Trial, 0, ownDungeon, enemyDungeon); // the 0 isn't used
        _game.Until(static () => BattleScheduler.singleton.ECombatPhase == E_CombatPhase.IN_BATTLE, "the battle");
        Sys_PluginBattle.comp_MsgLogic!.logicEnable = false; // stops the rules
        _game.Pass(3); // seconds, in which the game shows what the rules have already sent
    }

    /// <summary>Places a hero on a cell of the field. Returns the hero's mark.</summary>
    public int AddHero(int x, int y) => Add(E_Entity.Hero, HeroId, x, y);

    /// <summary>
    /// Places a hero whom the player can see. Heroes from <see cref="AddHero"/> belong to the player's island, which stays hidden without the battle rules.
    /// </summary>
    public int AddVisibleHero()
    {
        var hero = AddHero(60, 60);
        Find(hero).Get<Comp_ActorNode>()!.actorTrans.SetParent(null); // takes the hero out of the island
        return hero;
    }

    /// <summary>Places a unit with 100 health on a cell of the field. Returns its mark.</summary>
    /// <param name="id">The unit's id in the design tables.</param>
    public int Add(E_Entity kind, int id, int x, int y)
    {
        BattleScheduler.NewEventEntityWith<CompEvent_Create>().structs.Add(new()
        {
            eFunction = kind,
            markID = ++_lastMark,
            playerID = OwnPlayer,
            tblID = id,
            gridPos = (x, y),
            hp = new(100, 100),
            eCampSide = E_CampSide.Player_Side,
            enable = true,
            model = () => Sys_ActorPoolMgr.GetPool(id, kind)!.Rent().Transform,
        });
        _game.Pass(0.1);
        return _lastMark;
    }

    /// <summary>Removes a unit in the next tick.</summary>
    public static void Remove(int mark) => BattleScheduler.NewEventEntityWith<CompEvent_DestroyEntity>().structs.Add(new() { markID = mark });

    public static Entity Find(int mark) => Sys_DataMgr.Get_Entity(mark, E_Entity.eNull); // eNull: of any kind

    /// <summary>
    /// Finds an effect by the name that its behaviour gives it. The game's behaviours name all missiles and rays "shot", and all spells "spell".
    /// </summary>
    public static Entity FindEffect(string name) => Sys_DataMgr.Get_AllEntity(E_Entity.Actor).Find(entity => entity.Get<Comp_Entity>()!.Name == name);

    /// <summary>Counts the entities that show an effect.</summary>
    /// <param name="effect">The effect's id in the design tables.</param>
    public static int CountEffects(int effect) => Sys_DataMgr.Get_AllEntity(E_Entity.Actor).Count(entity => entity.Get<Comp_Subjection>()!.tableID == effect);

    public static Vector3 PositionOf(Entity entity) => entity.Get<Comp_ActorNode>()!.actorTrans.Pos;
}
