using Vantor.Battle.Components.Events;
using Vantor.Battle.Pools;

namespace Vantor.Battle.Components;

/// <summary>A player in a battle.</summary>
public sealed class RoleData
{
    /// <summary>The frame in which he has entered.</summary>
    public int fps;

    /// <summary>The battle's number for him.</summary>
    public int battlePlayerTmpID;
    public ulong userID;
    public string faceName = "";
    public E_Camp camp;

    /// <summary>Where his home stands.</summary>
    public E_Direction dir;

    /// <summary>Found out when it is first asked for.</summary>
    public E_CampSide eCampSide;

    /// <summary>By how much his home is turned, in degrees.</summary>
    public int angle;

    /// <summary>In cells, like the distance to the middle.</summary>
    public int homeSize;
    public int homeDist;
    public readonly List<MagicData> magics = [];
    public string nickName = "";
    public long crystal;
    public long gold;

    /// <summary>By army id, in the order in which they came.</summary>
    public readonly Dictionary<int, ArmyData> Armies = [];
    public readonly List<SoldierData> soldiers = [];

    /// <summary>1 once he has started.</summary>
    public short eBattleStatus;
    public long power;
    public bool isOnline;

    /// <summary>Left, and in all.</summary>
    public Vector2Long playerHP = Vector2Long.one;
    public int plotSkin;
    public int handhookLv;
    public int RaceLv;
    public int BlackRaceLv;
    public long powerReal;
    public List<int> raceBuffIDs = [];

    /// <summary>What his core has suffered.</summary>
    public long CoreDamage;
    public int allHeroArg;

    /// <summary>Units that wait for what they stand on.</summary>
    public readonly List<BaseTriggerData> unexecutedActions = [];

    /// <summary>Gives back the models that never came onto the field.</summary>
    public void ReturnModels()
    {
        foreach (var unit in Armies.Values.SelectMany(static army => army.UnitDatas).Where(static unit => !unit.used && !unit.created))
        {
            Sys_ActorPoolMgr.ReturnActor(unit.model);
            unit.model = null;
        }
    }
}

public readonly record struct SoldierData(int configId, int level, int baseId);

/// <summary>A spell that a player can cast.</summary>
public readonly record struct MagicData(int SkillId, int MarkId, int Cost);

public readonly record struct RewardItem(int itemID, int count);
