using System.Globalization;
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
/// Stands in for the game server in one battle that the game plays with itself: it sends the same messages, and they go the same
/// way. The player attacks, the first dungeon being his; the second one is attacked, and further ones join him.
/// </summary>
public abstract class BuiltInServer : IDisposable
{
    private const int _randomSeed = 9527;
    private const int _fieldSize = 3 * GridMath.kGridCnt;
    private const int _playerNumbers = 10000;

    /// <summary>Frames between those who join.</summary>
    private const int _joinTime = 57;

    private static readonly E_Direction[] _sides = [E_Direction.Left, E_Direction.Middle, E_Direction.Up, E_Direction.Right, E_Direction.Down];

    private readonly ulong m_BattleID = (ulong)Utility.GetActorID();
    private readonly ulong _userId = PlayerSys.GetInstance().GetUserId();
    private readonly E_CombatType m_eCombatType;
    private readonly int m_TotalTime;
    private readonly int m_OptionalDirs;
    private readonly int[] _dungeons;
    private readonly List<IDisposable> m_Disposables = [];

    /// <param name="totalTime">Milliseconds.</param>
    /// <param name="optionalDirs">The sides from which the player can attack: bit n for direction n.</param>
    protected BuiltInServer(E_CombatType type, int totalTime, int optionalDirs, int[] dungeons)
    {
        m_eCombatType = type;
        m_TotalTime = totalTime;
        m_OptionalDirs = optionalDirs;
        _dungeons = dungeons;
        m_Disposables.Add(MessageBroker.Default.Receive<BattleMessageEnum.MSG_REQUEST_BATTLE_START>().Subscribe(_ => Process_BattleStart_Request()));
        m_Disposables.Add(MessageBroker.Default.Receive<BattleMessageEnum.BattleEnd>().Subscribe(Process_BattleEnd));
    }

    public void Dispose()
    {
        Comp_FrameScheduler.UnRegister_Internal_TimeTick(BattleScheduler.singleton.OnSetServerFPS);
        m_Disposables.ForEach(static subscription => subscription.Dispose());
        m_Disposables.Clear();
        GC.SuppressFinalize(this);
    }

    /// <summary>The battle begins to load.</summary>
    public void Process_Request()
    {
        var (own, target) = (Join(0), Join(1));
        DoSimulateSendMsg(new MSG_RESP_PREPARE_BATTLE());
        DoSimulateSendMsg(new MSG_RESP_BATTLE { BattleId = m_BattleID, Type = (int)m_eCombatType });
        Comp_FrameScheduler.Register_Internal_TimeTick(BattleScheduler.singleton.OnSetServerFPS);
        DoSimulateSendMsg(new MSG_RESP_BATTLE_DATA
        {
            BattleId = m_BattleID,
            Random = _randomSeed,
            BattleType = (int)m_eCombatType,
            Width = _fieldSize,
            Height = _fieldSize,
            TotalTime = m_TotalTime,
            OptionalDirection = m_OptionalDirs,
            InitiatorId = _userId,
            TargetId = _userId + 1,
            Players = { own, target },
        });
        DoSimulateSendMsg(new MSG_RESP_BATTLE_DATA_END { BattleId = m_BattleID, BattleType = (int)m_eCombatType });
    }

    protected virtual ST_PLAYER_DATA Get_PlayerData(int index)
    {
        var isTarget = index == 1;
        var dungeon = Utils.GetDungeonInfoArmies(_dungeons[index], isTarget ? 1 : 0, out var builds, out var heroes);
        var userId = _userId + (ulong)index;
        return new ST_PLAYER_DATA
        {
            Id = _playerNumbers * (index + 1),
            PlayerId = userId,
            StartTag = isTarget ? 1 : 0,
            NickName = isTarget ? userId.ToString(CultureInfo.InvariantCulture) : PlayerSys.GetInstance().GetPlayerData().Name,
            Camp = (int)(isTarget ? E_Camp.Defend : E_Camp.Attack),
            Direct = (int)_sides.ElementAtOrDefault(index),
            Power = (long)userId,
            FaceName = isTarget ? "4" : PlayerSys.GetInstance().GetPlayerData().FaceId,
            Fps = _joinTime * Math.Max(index - 1, 0),
            BOnline = !isTarget,
            RaceLv = dungeon.HaloID,
            BlackRaceLv = dungeon.bHaloID,
            SkinIdFloor = dungeon.Skin,
            AllHeroArg = dungeon.AllHeroArg,
            Builds = { builds },
            Armys = { heroes },
        };
    }

    /// <summary>In these battles the player wins.</summary>
    protected virtual BATTLE_RESULT_TYPE ResultOf(BattleMessageEnum.BattleEnd end) => BATTLE_RESULT_TYPE.EAtkWin;

    private ST_PLAYER_DATA Join(int index)
    {
        var player = Get_PlayerData(index);
        player.PowerReal = (long)player.Armys.Sum(hero => PowerOf(hero, player.HandhookLv));
        return player;
    }

    private static double PowerOf(ST_HERO hero, int book) => new HeroAttribute(
        new HeroData
        {
            HeroId = hero.ConfigId,
            Level = (ushort)hero.Level,
            Star = (ushort)hero.Star,
            BreakLv = hero.BreakLevel,
            MapLevel = (short)hero.HandhookLevel,
            RuneId = hero.RuneId,
        }, book).GetPower();

    private static void DoSimulateSendMsg(IMessage message) =>
        NetManager.GetInstance().BuiltIn_DoRespMsg(new ProtobufContainer(MsgBinding.IdOf(message.GetType()), message.ToByteArray()));

    private void Process_BattleStart_Request()
    {
        DoSimulateSendMsg(new MSG_RESP_BATTLE_START { BattleId = m_BattleID, Dir = (int)E_Direction.Left, OptionalDir = m_OptionalDirs });
        for (var index = 2; index < _dungeons.Length; index++)
        {
            DoSimulateSendMsg(new MSG_RESP_JOIN_BATTLE { BattleId = m_BattleID, Player = Join(index), OptionalDir = m_OptionalDirs });
        }
    }

    /// <summary>Hears of the engine's result, and gives the final one.</summary>
    private void Process_BattleEnd(BattleMessageEnum.BattleEnd end)
    {
        Dispose();
        DoSimulateSendMsg(new MSG_RESP_BATTLE_END
        {
            BattleId = m_BattleID,
            BattleType = (int)m_eCombatType,
            EndFps = BattleScheduler.singleton.NextAFPS,
            EndType = ResultOf(end),
        });
    }
}
