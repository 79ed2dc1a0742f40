using ArenaMsg;
using Google.Protobuf;

namespace Vantor.Battle;

/// <summary>
/// What is special about a kind of battle: all that session, field and screens ask. Each kind has its file beside this one, and says
/// only where it differs from an attack on an enemy of the game.
/// </summary>
public sealed record BattleKind(E_CombatType Type)
{
    // Asking for it

    /// <summary>Asks the game server for it, with whom or what to attack. Null where that isn't known, or where another system asks.</summary>
    public Func<int[], IMessage?> Request { get; init; } = static _ => null;

    /// <summary>The game plays it with itself: its request for it. Null if it can't with these dungeons.</summary>
    public Func<int[], BaseMsgReference?> BuiltIn { get; init; } = static _ => null;

    public E_ProcessType Process { get; init; } = E_ProcessType.PVE;

    // Before the start

    /// <summary>A text.</summary>
    public int Title { get; init; } = 29;

    /// <summary>The opponent's name stands in place of it.</summary>
    public bool IsNamedAfterOpponent { get; init; }

    /// <summary>The player reads how much time he has only while he chooses his side.</summary>
    public bool HidesTime { get; init; }

    /// <summary>There is nothing to think about: the player needn't press a button.</summary>
    public bool BeginsByItself { get; init; }

    /// <summary>The same where no screen stands before the battle.</summary>
    public bool StartsWhenLoaded { get; init; }

    /// <summary>The player chooses the side from which he attacks.</summary>
    public bool ChoosesSide { get; init; }

    /// <summary>The tutorial chooses for him.</summary>
    public bool IsGuided { get; init; }

    /// <summary>The opponent was searched for: he has something to be taken, and the player may look for another one.</summary>
    public bool IsSearched { get; init; }

    public bool CanBeLeft { get; init; } = true;

    public bool HasStartButton { get; init; } = true;

    // Who is fought

    /// <summary>He has a name and a power like the player himself. Monsters have the number of a text as their name.</summary>
    public bool IsAgainstPlayer { get; init; }

    /// <summary>A text that stands in place of his name; 0 for none.</summary>
    public int OpponentName { get; init; }

    /// <summary>In the fight both sides count what they have brought along, and not all that they have.</summary>
    public bool CountsRealPower { get; init; }

    /// <summary>His power is told before the fight only.</summary>
    public bool HidesPower { get; init; }

    /// <summary>The hero whose face stands in place of his own.</summary>
    public Func<int>? OpponentFace { get; init; }

    // The field

    /// <summary>Whose points it changes, if any. An advert may double them, or give them back.</summary>
    public EM_ARENA_TYPE? Arena { get; init; }

    /// <summary>It has the view of the arenas.</summary>
    public bool IsInArena { get; init; }

    public int Music { get; init; } = 3;

    /// <summary>The screens from which the player came are there again after it.</summary>
    public bool KeepsPanels { get; init; }

    /// <summary>The ground lies so that the attacked base stands in its middle.</summary>
    public bool IsCentred { get; init; }

    /// <summary>The enemy's buildings look wild, and his dungeon names the ways that lead to him.</summary>
    public bool IsInWilderness { get; init; }

    /// <summary>What stands around the field, and where.</summary>
    public (int Model, Vector3 Place, float Size)? Backdrop { get; init; }

    /// <summary>Between two homes, in cells.</summary>
    public int HomeDistance { get; init; } = 5;

    /// <summary>A core stands alone, on ground as large as a whole base.</summary>
    public bool HasLoneCore { get; init; }

    // The fight

    public BattlePace Pace { get; init; }

    /// <summary>The heroes are placed before it and fight by themselves, on one small ground that the player sees as a whole.</summary>
    public bool FightsByItself { get; init; }

    /// <summary>Enemies land round after round. A beaten wave isn't the end.</summary>
    public bool HasRounds { get; init; }

    /// <summary>There is no room for what it brings before its end.</summary>
    public bool HidesGains { get; init; }

    /// <summary>Heroes and monsters speak in it.</summary>
    public bool HasSpeech { get; init; }

    /// <summary>It is a picture within another view: without a view, screens or a camera of its own.</summary>
    public bool IsPicture { get; init; }

    /// <summary>Nothing is lost by leaving it, so nobody is asked.</summary>
    public bool IsForPractice { get; init; }

    /// <summary>Nobody leaves it before its end.</summary>
    public Func<bool> HoldsPlayer { get; init; } = static () => false;

    // The result

    /// <summary>How far one gets is what counts: nobody is told that he has lost.</summary>
    public bool IsNeverLost { get; init; }

    /// <summary>A victory brings a box, as long as there is a place for it.</summary>
    public bool BringsBox { get; init; }

    /// <summary>After a victory heroes find more in the expedition.</summary>
    public bool RaisesIncome { get; init; }

    /// <summary>An item that is shown whatever the battle has brought; 0 for none.</summary>
    public int Reward { get; init; }

    /// <summary>What stands over the end of a battle that wasn't lost; null for "Victory".</summary>
    public Func<BattleMessageEnum.BattleEnd, string?> Praise { get; init; } = static _ => null;

    /// <summary>What is to be said about the end, if anything; told the damage that the enemy's core has suffered.</summary>
    public Func<BattleMessageEnum.BattleEnd, long, string> Summary { get; init; } = static (_, _) => "";

    /// <summary>Notes what the battle has changed for the player; told what the server says of its end.</summary>
    public Action<BattleMessageEnum.BattleEnd>? Settled { get; init; }

    /// <summary>Told when the player sees the result.</summary>
    public Action<BattleMessageEnum.BattleEnd>? Shown { get; init; }

    /// <summary>Told when he leaves the result, and is back where he came from.</summary>
    public Action<BattleMessageEnum.BattleEnd>? Left { get; init; }

    /// <summary>Where he came from, if that isn't there by itself; told what the battle has brought or cost him in points.</summary>
    public Action<int>? Return { get; init; }

    /// <summary>The way back of who leaves before it begins, if that isn't the same.</summary>
    public Action? Abandoned { get; init; }
}
