using R3;
using Vantor.Battle.Components;
using static Vantor.UI.Battle.HeroCardStatus;

namespace Vantor.UI.Battle;

/// <summary>A hero whom the player can send into the battle, again and again: after each fall he costs more.</summary>
public sealed class GarrisonHeroData(ArmyData army) : ISingleSelection<E_Status>
{
    public readonly ReactiveProperty<E_Status> eStatus = new(E_Status.Lack);

    /// <summary>Shares of the whole.</summary>
    public readonly ReactiveProperty<float> hpFillAmount = new(1);
    public readonly ReactiveProperty<float> epFillAmount = new(1);

    private int _energy;

    /// <summary>The player has lost, but others fight on.</summary>
    private bool _isRetired;

    public ArmyData army { get; } = army;

    public HeroInfo? heroInfo { get; } = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroInfo(army.UnitDatas[0].tableId, army.Star);

    /// <summary>Off while the field isn't ready, or hasn't answered yet.</summary>
    public bool CanOperate { get; set; } = true;

    /// <summary>At most one hero is. Whoever listens hears of it also when nothing has changed.</summary>
    public bool Selected
    {
        get;
        set
        {
            field = value;
            selectedChanged?.Invoke(value);
        }
    }

    public Action<bool>? selectedChanged { get; set; }

    /// <summary>How often he has come back.</summary>
    public int releaseCount { get; private set; }

    public int curCost => CalculateCost(army.Cost, releaseCount);

    /// <summary>What a fallen hero will cost.</summary>
    public int NextCost => CalculateCost(army.Cost, releaseCount + 1);

    /// <summary>Seconds from a fall to the return; what is left of them.</summary>
    public float cdTime { get; private set; }

    public float Left { get; private set; }

    public bool IsReviving { get; private set; }

    /// <summary>How it stands with him while he isn't on the field.</summary>
    public E_Status Waiting => _isRetired || _energy < curCost ? E_Status.Lack : E_Status.Active;

    /// <summary>Each fall makes a hero dearer by 60 %, ten times at most, up to 750.</summary>
    public static int CalculateCost(int cost, int falls) => (int)Math.Min(((Math.Min(falls, 10) * 0.6f) + 1) * cost, 750);

    public void OtherValueChanged(E_Status other)
    {
        if (other == E_Status.Select && Selected)
        {
            Selected = false;
        }
    }

    /// <summary>The player has so much of it.</summary>
    /// <returns>Whether that makes a difference to him.</returns>
    public bool SetEnergy(int energy)
    {
        _energy = energy;
        return eStatus.Value is not (E_Status.BattleIn or E_Status.Die) && (eStatus.Value == E_Status.Lack) != (Waiting == E_Status.Lack);
    }

    public void Retire()
    {
        _isRetired = true;
        eStatus.OnNext(E_Status.Lack);
    }

    public void Fall(float seconds)
    {
        cdTime = Left = seconds;
        IsReviving = true;
        eStatus.OnNext(E_Status.Die);
    }

    /// <summary>Time of the battle passes for a fallen hero, whatever has become of the player.</summary>
    /// <returns>Whether he is back now.</returns>
    public bool Revive(float seconds)
    {
        Left -= seconds;
        if (!IsReviving || Left > 0)
        {
            return false;
        }
        IsReviving = false;
        releaseCount++;
        return true;
    }
}
