using Vantor.Battle.Components;

namespace Vantor.Battle;

/// <content>The part for the behaviour editor's battle, without the battle rules, a server or real players. The editor places entities on the field.</content>
public sealed partial class BattleScheduler
{
    /// <summary>
    /// Whether the animation of each entity is updated in every tick, in case a developer tool has changed the animation. Nothing sets this yet.
    /// </summary>
    public bool isEditor { get; set; }

    /// <summary>Ends any other battle, and begins one for the behaviour editor.</summary>
    public void Begin_EditorBattle()
    {
        EnterBattle();
        new BevEdtiorSys_StartUp().Init();
    }

    /// <summary>Creates the battlefield for the behaviour editor. Its two players have no units yet.</summary>
    private sealed class BevEdtiorSys_StartUp
    {
        public void Init()
        {
            const int firstPlayer = 10000;
            const int secondPlayer = 20000;
            singleton.CreateBattleField(battleId: 0, E_CombatType.Editor);
            Comp_FrameScheduler.Register_Internal_TimeTick(singleton.OnSetServerFPS);
            AddRole(firstPlayer, user: 1001, E_Camp.Attack, E_Direction.Left, name: "1");
            AddRole(secondPlayer, user: 1002, E_Camp.Defend, E_Direction.Middle, name: "2");
            singleton.ECombatPhase = E_CombatPhase.IN_BATTLE;
            MessageBroker.Default.Publish(new BattleMessageEnum.FrameStatusMsg { Status = (short)E_CombatState.RUNNING });
        }

        /// <summary>Adds a player who has already started the battle (eBattleStatus 1).</summary>
        private static void AddRole(int id, ulong user, E_Camp camp, E_Direction side, string name) => BattleRoster.AddRoleData(
            singleton.comp_DataMgr!,
            new() { battlePlayerTmpID = id, userID = user, camp = camp, dir = side, faceName = name, nickName = $"Player{name}", eBattleStatus = 1 });
    }
}
