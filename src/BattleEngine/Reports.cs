using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Sends the client messages about what happens. Values that change often are collected and sent once a frame.</summary>
/// <param name="exId">Any number. It is passed to the callback with each message.</param>
internal sealed partial class Reports(Battle battle, int exId)
{
    /// <summary>Number of entries for which a message has space.</summary>
    private const int _maxValues = 20;

    /// <summary>For each property, the message that collects its changed values.</summary>
    private readonly BMSG_SYNC_ENTITY_PROPERTY[] _values = new BMSG_SYNC_ENTITY_PROPERTY[(int)Property.Count];

    /// <summary>Called with each message of every battle.</summary>
    public static LogicCallBack? CallBack { get; set; }

    /// <summary>Sends a message to the client. Its size and kind are written into its first two fields.</summary>
    public void Send<T>(BMsgTypes kind, ref T message) where T : unmanaged
    {
        var bytes = MemoryMarshal.AsBytes(new Span<T>(ref message));
        var head = MemoryMarshal.Cast<byte, ushort>(bytes);
        (head[0], head[1]) = ((ushort)Unsafe.SizeOf<T>(), (ushort)kind);
        CallBack?.Invoke(battle.Id, exId, (int)kind, bytes);
    }

    /// <summary>Tells the client that the frame has ended, and everything in it has been reported.</summary>
    public void EndFrame()
    {
        var message = new BMSG_REFLASH_FPS { fps = battle.Frame };
        Send(BMsgTypes._BMSG_REFLASH_FPS, ref message);
    }

    /// <summary>Reports that a player enters the battle.</summary>
    public void SendEntry(Player player)
    {
        var message = new BMSG_CREATE_PLAYER { fps = battle.Frame, id = player.Id, camp = player.Arg.camp, dir = (short)player.Side };
        foreach (var building in player.Buildings)
        {
            message.totalHp += building.IsCore ? building.MaxHealth : 0;
        }
        Send(BMsgTypes._BMSG_CREATE_PLAYER, ref message);
    }

    public void SendEntry(Army army)
    {
        var message = new BMSG_CREATE_ARMY { armyId = army.Id, tableId = army.Arg.tableId, playerId = army.Player.Id, lv = army.Arg.lv, star = army.Arg.star, type = (short)army.Kind };
        Send(BMsgTypes._BMSG_CREATE_ARMY, ref message);
    }

    public void SendEntry(Unit unit)
    {
        var message = new BMSG_CREATE_ENTITY
        {
            fps = battle.Frame,
            id = unit.Id,
            armyId = unit.ArmyId,
            tableId = unit.TableId,
            hp = unit.Health,
            totalHp = unit.MaxHealth,
            playerId = unit.Player.Id,
            posX = unit.IsBuilding ? unit.Plot.X : unit.X / Measure.Cell,
            posY = unit.IsBuilding ? unit.Plot.Y : unit.Y / Measure.Cell,
            type = unit.IsBuilding ? (int)UnitKind.Building : (int)UnitKind.Hero,
            dir = (int)unit.Player.Side,
            energy = unit.MaxEnergy / 1000, // in points, while units have thousandths
            curEnergy = unit.Energy / 1000,
            arg = unit.Kind switch { UnitKind.Soldier => 1, UnitKind.Summon => 2, _ => unit.PlanMode }, // PlanMode is 1 for a building whose heroes stay as guards, otherwise 0
        };
        Send(BMsgTypes._BMSG_CREATE_ENTITY, ref message);
    }

    /// <summary>Reports that a unit begins to move to a position.</summary>
    /// <param name="time">Duration in milliseconds.</param>
    public void SendMove(Unit unit, int x, int y, int time, bool isJump)
    {
        var islandOwner = unit.IsFlying ? null : battle.Field.OwnerOf(battle.Field.Index(Measure.ToCell(x), Measure.ToCell(y)));
        var entersOtherIsland = islandOwner != null && islandOwner.Id != unit.IslandOwnerId;
        unit.IslandOwnerId = islandOwner?.Id ?? unit.IslandOwnerId;
        var message = new BMSG_ENTITY_MOVE
        {
            fps = battle.Frame,
            endFps = battle.Frame + FramesIn(time),
            time = time,
            playerId = unit.Player.Id,
            camp = unit.Player.Arg.camp,
            dir = (short)unit.Player.Side,
            NewDir = (short)unit.Player.Side,
            id = unit.Id,
            type = (int)unit.Kind,
            moveTag = isJump ? 1 : 0,
            PosX = unit.X,
            PosY = unit.Y,
            TargetX = x - unit.X,
            TargetY = y - unit.Y,
            targetId = unit.Target?.Id ?? 0,
            targetCamp = unit.Target?.Player.Arg.camp ?? 0,
            value = entersOtherIsland ? unit.IslandOwnerId : 0,
        };
        Send(BMsgTypes._BMSG_ENTITY_MOVE, ref message);
    }

    /// <param name="prepareTime">Milliseconds until the unit strikes or shoots.</param>
    /// <param name="times">Milliseconds until each target is hit.</param>
    public void SendAttack(Unit unit, Skill skill, bool isBasic, int prepareTime, ReadOnlySpan<Unit> targets, ReadOnlySpan<int> times)
    {
        var message = new BMSG_ENTITY_ATTACK
        {
            fps = battle.Frame,
            endFps = battle.Frame + FramesIn(prepareTime + skill.Arg.sufAnimation), // sufAnimation is the time that the unit needs after its strike
            id = unit.Id,
            skillId = skill.Id,
            mode = (short)(isBasic ? 0 : 1),
            missionType = skill.Arg.missileType,
            prepareTime = prepareTime,
            dataLen = (byte)targets.Length,
        };
        for (var i = 0; i < targets.Length; i++)
        {
            (message.taretIds[i], message.time[i]) = (targets[i].Id, times[i]);
        }
        Send(BMsgTypes._BMSG_ENTITY_ATTACK, ref message);
    }

    public void SendBuff(Unit holder, ActiveBuff buff, BuffChange change)
    {
        var message = new BMSG_ENTITY_BUFF
        {
            fps = battle.Frame,
            endFps = battle.Frame + FramesIn(Math.Max(0, buff.TimeLeft)),
            id = holder.Id,
            buffId = buff.Buff.Id,
            buffType = buff.Buff.Arg.type,
            buffEffect = (short)(buff.Buff.IsHarmful ? 1 : 0),
            optionType = (int)change,
            ownerTag = (short)(buff.Giver == holder ? 1 : 0),
            posX = holder.X,
            posY = holder.Y,
            value = buff.Buff.Arg.enhances[0], // strength of the first effect
            dataLen = 1,
        };
        (message.taretIds[0], message.type[0]) = (holder.Id, (short)holder.Kind);
        Send(BMsgTypes._BMSG_ENTITY_BUFF, ref message);
    }

    /// <summary>Reports that a unit leaves the field, for example because it has no health left.</summary>
    public void SendRemoval(Unit unit, Unit? attacker, int skillId, DeathKind kind)
    {
        var message = new BMSG_ENTITY_DEAD { fps = battle.Frame, endFps = battle.Frame + 1, atkId = attacker?.Id ?? 0, skillId = skillId, dataLen = 1 };
        (message.id[0], message.type[0], message.deathType[0]) = (unit.Id, (short)unit.Kind, (short)kind);
        Send(BMsgTypes._BMSG_ENTITY_DEAD, ref message);
    }

    public void SendRevival(Unit unit)
    {
        var message = new BMSG_ENTITY_REBIRTH { fps = battle.Frame, endFps = battle.Frame + 1, dataLen = 1 };
        (message.id[0], message.type[0]) = (unit.Id, (short)unit.Kind);
        Send(BMsgTypes._BMSG_ENTITY_REBIRTH, ref message);
        QueueValue(Property.Health, unit.Id, unit.Health);
    }

    public void SendTarget(Unit unit, Unit target)
    {
        var message = new BMSG_LOCK_TARGET { fps = battle.Frame, endFps = battle.Frame + 1, dataLen = 1 };
        (message.ids[0], message.targetIds[0]) = (unit.Id, target.Id);
        Send(BMsgTypes._BMSG_LOCK_TARGET, ref message);
    }

    public void SendInterruption(Unit unit)
    {
        var message = new BMSG_CANCEL_BEHAVIOR { fps = battle.Frame, dataLen = 1 };
        message.id[0] = unit.Id;
        Send(BMsgTypes._BMSG_CANCEL_BEHAVIOR, ref message);
    }

    /// <summary>Reports a changed value at the end of the frame. If the same value changes several times, the last change counts.</summary>
    /// <param name="id">Id of the unit or player that has the value.</param>
    public void QueueValue(Property property, int id, long value)
    {
        ref var message = ref _values[(int)property];
        if (message.dataLen == _maxValues)
        {
            SendChangedValues(property);
        }
        (message.ids[message.dataLen], message.value[message.dataLen]) = (id, (int)Math.Min(value, int.MaxValue));
        message.dataLen++;
    }

    /// <summary>Sends the values that have changed in this frame. Call it before <see cref="EndFrame"/>.</summary>
    public void SendChangedValues()
    {
        for (var property = Property.Health; property < Property.Count; property++)
        {
            SendChangedValues(property);
        }
    }

    private void SendChangedValues(Property property)
    {
        ref var message = ref _values[(int)property];
        if (message.dataLen > 0)
        {
            (message.fps, message.type) = (battle.Frame, (short)property);
            Send(BMsgTypes._BMSG_SYNC_ENTITY_PROPERTY, ref message);
            message = default;
        }
    }

    /// <summary>Returns the number of frames in a time, rounded up.</summary>
    private static int FramesIn(int time) => (time + SharedBattleRules.MinFrameMilliseconds - 1) / SharedBattleRules.MinFrameMilliseconds;
}
