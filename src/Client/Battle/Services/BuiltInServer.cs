using System.Globalization;
using System.Runtime.CompilerServices;
using BattleServerMsg;
using Google.Protobuf;
using R3;
using Vantor.Battle.Components;
using Vantor.Net;
using Vantor.Net.Msg.ProtoBuf;
using Vantor.Sys.Hero.Data;
using Vantor.UI.Hero;

namespace Vantor.Battle.Services;

/// <summary>
/// Replaces the game server in a battle that runs without it. The first participant is the player, who attacks the second one. All others fight on the
/// player's side.
/// </summary>
public abstract class BuiltInServer : IDisposable
{
    private const int _fieldSize = 3 * GridMath.kGridCnt;

    /// <summary>The participants have the numbers 10000, 20000 and so on in the battle.</summary>
    private const int _playerIdStep = 10000;

    /// <summary>Index of the participant who is attacked, in the list of participants.</summary>
    private const int _defenderIndex = 1;

    /// <summary>All sides from which the player can attack: bit n stands for direction n.</summary>
    private const int _allSides = 0b111100;

    /// <summary>Logic frames between two allies who join the battle one after the other.</summary>
    private const int _joinIntervalFrames = 57;

    private readonly List<IDisposable> m_Disposables = [];

    /// <summary>The requested battle.</summary>
    private BattleFieldSetting m_Setting = null!;

    protected BuiltInServer() => RegisterMsgs();

    public void Dispose()
    {
        Comp_FrameScheduler.UnRegister_Internal_TimeTick(Process_SyncFPS);
        m_Disposables.DisposeAll();
        GC.SuppressFinalize(this);
    }

    /// <summary>Registers the request that this server answers.</summary>
    /// <param name="describe">Returns the battle for a request; null if there can't be one.</param>
    private protected void Answer<T>(Func<T, BattleFieldSetting?> describe) =>
        m_Disposables.Hear<T>(request => Process_Request(describe(request)));

    /// <summary>Loads the battle. Does nothing if there are fewer than two participants.</summary>
    private void Process_Request(BattleFieldSetting? setting)
    {
        if (setting is not { m_Participants.Count: > 1 })
        {
            return;
        }
        m_Setting = setting;
        Process_PrepareBattle();
        Process_BattleLink_Request();
        Comp_FrameScheduler.Register_Internal_TimeTick(Process_SyncFPS);
        Process_BattleData();
        Process_BattleDataEnd();
    }

    /// <summary>
    /// Creates participants whose buildings and heroes come from the dungeon table. Returns none if there isn't one dungeon for each user.
    /// </summary>
    private protected static List<Participant> GetParticipants(ulong[]? users, int[]? dungeons) => users?.Length != dungeons?.Length ? [] : [.. (users ?? []).Select((user, index) => new Participant
    {
        m_UserID = user,
        m_DungeonID = dungeons![index],
        m_PlayerID = _playerIdStep * (index + 1),
        m_Fps = _joinIntervalFrames * Math.Max(index - 1, 0),
        m_Dir = Get_Direction(index),
        m_StartTag = index == _defenderIndex ? 1 : 0,
        m_Camp = index == _defenderIndex ? E_Camp.Defend : E_Camp.Attack,
        m_CreateTag = index == _defenderIndex ? 1 : 0,
        m_bOnline = index != _defenderIndex,
    })];

    /// <summary>Creates a participant's data from the buildings and heroes of the participant's dungeon.</summary>
    private protected virtual ST_PLAYER_DATA Get_PlayerData(Participant participant)
    {
        var dungeon = Utils.GetDungeonInfoArmies(participant.m_DungeonID, participant.m_CreateTag, out var builds, out var heroes);
        participant.m_Buildings = builds.ConvertAll(static building => building.ArmyId);
        participant.m_Heros = heroes.ConvertAll(static hero => hero.ArmyId);
        return new ST_PLAYER_DATA
        {
            Id = participant.m_PlayerID,
            PlayerId = participant.m_UserID,
            StartTag = participant.m_StartTag,
            NickName = participant.m_UserID.ToString(CultureInfo.InvariantCulture),
            Camp = (int)participant.m_Camp,
            Direct = (int)participant.m_Dir,
            Power = (long)participant.m_UserID, // not used: screens show PowerReal, which CreatePlayer sets
            FaceName = "4", // id of a portrait
            Fps = participant.m_Fps,
            BOnline = participant.m_bOnline,
            RaceLv = dungeon.HaloID, // level of the bonus for heroes of the same race
            BlackRaceLv = dungeon.bHaloID, // level of the bonus for heroes of the shadow race
            SkinIdFloor = dungeon.Skin,
            AllHeroArg = dungeon.AllHeroArg, // additional health and attack, in ten-thousandths
            Builds = { builds },
            Armys = { heroes },
        };
    }

    /// <summary>Returns the final result. By default the player wins.</summary>
    protected virtual BATTLE_RESULT_TYPE ResultOf(BattleMessageEnum.BattleEnd end) => BATTLE_RESULT_TYPE.EAtkWin;

    /// <summary>Returns the side of the field on which a participant's island lies.</summary>
    private static E_Direction Get_Direction(int index) => index switch
    {
        0 => E_Direction.Left,
        1 => E_Direction.Middle,
        2 => E_Direction.Up,
        3 => E_Direction.Right,
        4 => E_Direction.Down,
        _ => E_Direction.None,
    };

    /// <param name="handbookLevel">Level of the player's hero handbook, which makes all heroes stronger.</param>
    private static double PowerOf(ST_HERO hero, int handbookLevel) => new HeroAttribute(
        new HeroData
        {
            HeroId = hero.ConfigId,
            Level = (ushort)hero.Level,
            Star = (ushort)hero.Star,
            BreakLv = hero.BreakLevel,
            MapLevel = (short)hero.HandhookLevel,
            RuneId = hero.RuneId,
        }, handbookLevel).GetPower();

    /// <summary>Hands a message to the client as if it had come from the game server.</summary>
    /// <param name="step">The method that sends the message. Derived classes can write it to the log.</param>
    private protected virtual void DoSimulateSendMsg(IMessage message, [CallerMemberName] string step = "") =>
        NetManager.GetInstance().BuiltIn_DoRespMsg(new ProtobufContainer(MsgBinding.IdOf(message.GetType()), message.ToByteArray()));

    private ST_PLAYER_DATA CreatePlayer(Participant participant)
    {
        var player = Get_PlayerData(participant);
        player.PowerReal = (long)player.Armys.Sum(hero => PowerOf(hero, player.HandhookLv)); // the power that screens show
        return player;
    }

    private void RegisterMsgs()
    {
        m_Disposables.Hear<BattleMessageEnum.MSG_REQUEST_BATTLE_START>(_ => Process_BattleStart_Request());
        m_Disposables.Hear<BattleMessageEnum.BattleEnd>(Process_BattleEnd);
    }

    private void Process_PrepareBattle() => DoSimulateSendMsg(new MSG_RESP_PREPARE_BATTLE());

    /// <summary>Sends the answer that accepts the battle.</summary>
    private void Process_BattleLink_Request() =>
        DoSimulateSendMsg(new MSG_RESP_BATTLE { BattleId = m_Setting.m_BattleID, Type = (int)m_Setting.m_eCombatType });

    private void Process_BattleData() => DoSimulateSendMsg(new MSG_RESP_BATTLE_DATA
    {
        BattleId = m_Setting.m_BattleID,
        Random = m_Setting.m_RandomSeed,
        BattleType = (int)m_Setting.m_eCombatType,
        Width = _fieldSize,
        Height = _fieldSize,
        TotalTime = m_Setting.m_TotalTime,
        OptionalDirection = m_Setting.m_OptionalDirs,
        InitiatorId = m_Setting.m_Participants[0].m_UserID,
        TargetId = m_Setting.m_Participants[_defenderIndex].m_UserID,
        Players = { m_Setting.m_Participants.Take(2).Select(CreatePlayer) },
    });

    private void Process_BattleDataEnd() => DoSimulateSendMsg(new MSG_RESP_BATTLE_DATA_END
    {
        BattleId = m_Setting.m_BattleID,
        BattleType = (int)m_Setting.m_eCombatType,
        Width = _fieldSize,
        Height = _fieldSize,
        OptionDir = 1 << (int)E_Direction.Left, // the client ignores this field
        Random = m_Setting.m_RandomSeed,
        TargetId = m_Setting.m_Participants[_defenderIndex].m_UserID,
        TotalTime = m_Setting.m_TotalTime,
    });

    private protected virtual void Process_BattleStart_Request()
    {
        DoSimulateSendMsg(new MSG_RESP_BATTLE_START { BattleId = m_Setting.m_BattleID, Dir = (int)E_Direction.Left });
        Process_PlayerJoinIn();
    }

    /// <summary>Lets the player's allies join, if there are any.</summary>
    private void Process_PlayerJoinIn()
    {
        foreach (var participant in m_Setting.m_Participants.Skip(2))
        {
            DoSimulateSendMsg(new MSG_RESP_JOIN_BATTLE { BattleId = m_Setting.m_BattleID, Player = CreatePlayer(participant), OptionalDir = _allSides });
        }
    }

    /// <summary>Confirms a logic frame with every tick of the clock, so that the battle never has to wait.</summary>
    private void Process_SyncFPS(int fps, int sliceTime) => DoSimulateSendMsg(new MSG_RESP_SYNC_FPS { BattleId = m_Setting.m_BattleID, FpsEnd = fps });

    /// <summary>Receives the battle rules' result, and sends the final one.</summary>
    private void Process_BattleEnd(BattleMessageEnum.BattleEnd end)
    {
        Dispose();
        DoSimulateSendMsg(new MSG_RESP_BATTLE_END
        {
            BattleId = m_Setting.m_BattleID,
            BattleType = (int)m_Setting.m_eCombatType,
            EndFps = BattleScheduler.singleton.NextAFPS,
            EndType = ResultOf(end),
        });
    }

    /// <summary>Describes the battle that a server runs.</summary>
    private protected sealed class BattleFieldSetting
    {
        public readonly ulong m_BattleID = (ulong)Utility.GetActorID();

        /// <summary>Seed for the random numbers of the battle rules. A constant makes these battles repeatable.</summary>
        public readonly int m_RandomSeed = 9527;

        public required E_CombatType m_eCombatType { get; init; }

        /// <summary>Duration of the battle in milliseconds.</summary>
        public int m_TotalTime { get; init; } = 180_000;

        /// <summary>The sides from which the player can attack: bit n for direction n.</summary>
        public int m_OptionalDirs { get; init; } = _allSides;

        public required List<Participant> m_Participants { get; init; }
    }

    /// <summary>A player in the battle.</summary>
    private protected sealed class Participant
    {
        public ulong m_UserID { get; init; }

        /// <summary>The dungeon with the participant's buildings and heroes. In practice battles, the attacker has the player's own heroes instead.</summary>
        public int m_DungeonID { get; init; }

        /// <summary>The participant's number in the battle.</summary>
        public int m_PlayerID { get; init; }

        /// <summary>The frame in which the participant joins.</summary>
        public int m_Fps { get; init; }

        public E_Direction m_Dir { get; init; }

        /// <summary>1 if the participant takes part from the beginning, without a click on the start button; otherwise 0.</summary>
        public int m_StartTag { get; init; }

        public E_Camp m_Camp { get; init; }

        /// <summary>1 if the heroes enter the field on their own, 0 if the participant chooses when each one enters.</summary>
        public int m_CreateTag { get; init; }

        /// <summary>Whether the participant is online. If not, a defender's heroes enter the field on their own.</summary>
        public bool m_bOnline { get; init; }

        /// <summary>Army ids of the buildings in the participant's dungeon. Nothing reads them yet.</summary>
        public List<int> m_Buildings { get; set; } = [];

        /// <summary>Army ids of the heroes in the participant's dungeon. Nothing reads them yet.</summary>
        public List<int> m_Heros { get; set; } = [];
    }
}
