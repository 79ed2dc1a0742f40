using R3;
using Vantor.Battle.Components;
using static Vantor.UI.Battle.HeroCardStatus;

namespace Vantor.UI.Battle;

/// <summary>A hero whom the player can send into the battle, again and again: after each fall he costs more.</summary>
/// <param name="playerID">The battle's number for his player.</param>
public sealed class GarrisonHeroData(ArmyData army, int playerID) : ISingleSelection<E_Status>
{
    public readonly ReactiveProperty<E_Status> eStatus = new(E_Status.Lack);

    /// <summary>Shares of the whole.</summary>
    public readonly ReactiveProperty<float> hpFillAmount = new(1);
    public readonly ReactiveProperty<float> epFillAmount = new(1);

    /// <summary>What he costs now, and how often he has come back.</summary>
    public int curCost;
    public int releaseCount;

    /// <summary>Seconds from his last fall to his return.</summary>
    public float cdTime;

    public ArmyData army { get; } = army;

    public int playerID { get; } = playerID;

    public HeroInfo? heroInfo { get; } = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroInfo(army.UnitDatas[0].tableId, army.Star);

    /// <summary>His card.</summary>
    public GarrisonHeroItem? viewItem { get; set; }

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

    /// <summary>Of his card.</summary>
    public Vector2 Size
    {
        get;
        set
        {
            field = value;
            sizeChanged?.Invoke(value);
        }
    }

    public Action<bool>? selectedChanged { get; set; }

    public Action<Vector2>? sizeChanged { get; set; }

    public void OtherValueChanged(E_Status other)
    {
        if (other == E_Status.Select && Selected)
        {
            Selected = false;
        }
    }
}
