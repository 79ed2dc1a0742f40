using BattleServerMsg;
using Vantor.Sys.Hero;

namespace Vantor.Battle.Services;

/// <summary>
/// Runs a practice battle: the player's own heroes, with the buildings of one dungeon, attack another dungeon. A dungeon is an island from the design
/// tables.
/// </summary>
public sealed class BuiltInServer_Trial : BuiltInServer
{
    public BuiltInServer_Trial() => Answer<BattleMessageEnum.MSG_REQUEST_TRIAL>(static request => new()
    {
        m_eCombatType = E_CombatType.Trial,
        m_TotalTime = 1_200_000_000, // almost two weeks, so that practice has no time limit
        m_OptionalDirs = 1 << (int)E_Direction.Left, // the only side from which the player can attack
        // Neither participant has to click the start button (m_StartTag), and the heroes of both enter the field without an order (m_CreateTag).
        m_Participants =
        [
            new() { m_UserID = request.m_InitiatorID, m_DungeonID = request.m_ADungeonID, m_PlayerID = 10000, m_Dir = E_Direction.Left, m_StartTag = 1, m_Camp = E_Camp.Attack, m_CreateTag = 1 },
            new() { m_UserID = request.m_TargetorID, m_DungeonID = request.m_BDungeonID, m_PlayerID = 20000, m_Dir = E_Direction.Middle, m_StartTag = 1, m_Camp = E_Camp.Defend, m_CreateTag = 1 },
        ],
    });

    private protected override ST_PLAYER_DATA Get_PlayerData(Participant participant) =>
        participant.m_Camp == E_Camp.Attack ? Get_InitiatorData(participant) : Get_TargetData(participant);

    protected override BATTLE_RESULT_TYPE ResultOf(BattleMessageEnum.BattleEnd end) => (BATTLE_RESULT_TYPE)end.result;

    /// <summary>Returns the buildings of the participant's dungeon, and the heroes who are stationed on the player's own island.</summary>
    private ST_PLAYER_DATA Get_InitiatorData(Participant participant)
    {
        var player = Get_TargetData(participant);
        player.Armys.Clear();
        player.Armys.AddRange(HeroSys.GetInstance().GetHeroList().Where(static hero => hero.BaseId >= 1).Select(static hero => new ST_HERO
        {
            ArmyId = Utility.GetActorID(),
            ConfigId = hero.HeroId,
            Level = hero.Level,
            BaseId = hero.BaseId,
            Star = hero.Star,
            CreateTag = 1, // the hero enters the field without an order
            BreakLevel = hero.BreakLv,
            RuneId = hero.RuneId,
            RuneLv = hero.RuneLevel,
        }));
        return player;
    }

    /// <summary>Returns the buildings and heroes of the participant's dungeon. For the initiator, only the buildings are used.</summary>
    private ST_PLAYER_DATA Get_TargetData(Participant participant)
    {
        var player = base.Get_PlayerData(participant);
        player.SkinIdFloor = 0; // the usual look of the ground, not that of the dungeon
        return player;
    }
}
