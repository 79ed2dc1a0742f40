using R3;
using Vantor.Battle.Components;
using static Vantor.UI.Battle.HeroCardStatus;

namespace Vantor.UI.Battle;

/// <summary>A hero who is stationed on the player's island, and whom the player can send into the battle.</summary>
/// <param name="playerID">The player's number in the battle.</param>
public sealed class GarrisonHeroData(ArmyData army, int playerID) : ISingleSelection<E_Status>
{
    /// <summary>The hero's status. It is Lack (too little energy) until the player's energy is known.</summary>
    public readonly ReactiveProperty<E_Status> eStatus = new(E_Status.Lack);

    /// <summary>Health as a share of the maximum.</summary>
    public readonly ReactiveProperty<float> hpFillAmount = new(1);
    /// <summary>The hero's energy for the skill, as a share of the maximum.</summary>
    public readonly ReactiveProperty<float> epFillAmount = new(1);

    /// <summary>The current price, which is paid with the player's energy.</summary>
    public int curCost;
    /// <summary>How often the hero has recovered from a fall. Each recovery raises the price.</summary>
    public int releaseCount;

    /// <summary>Seconds that the player has to wait after the hero has left the field, before sending the hero again.</summary>
    public float cdTime;

    public ArmyData army { get; } = army;

    public int playerID { get; } = playerID;

    public HeroInfo? heroInfo { get; } = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroInfo(army.UnitDatas[0].tableId, army.Star);

    /// <summary>The hero's card.</summary>
    public GarrisonHeroItem? viewItem { get; set; }

    /// <summary>Whether the player can use the hero's card.</summary>
    public bool CanOperate { get; set; } = true;

    /// <summary>Whether the hero is selected. Each assignment calls selectedChanged, even without a change.</summary>
    public bool Selected
    {
        get;
        set
        {
            field = value;
            selectedChanged?.Invoke(value);
        }
    }

    /// <summary>The size of the hero's card.</summary>
    public Vector2 Size
    {
        get;
        set
        {
            field = value;
            sizeChanged?.Invoke(value);
        }
    }

    /// <summary>Called with the new value of <see cref="Selected"/>.</summary>
    public Action<bool>? selectedChanged { get; set; }

    /// <summary>Called with the new size of the hero's card.</summary>
    public Action<Vector2>? sizeChanged { get; set; }

    /// <summary>Deselects this hero when another one has been selected.</summary>
    public void OtherValueChanged(E_Status other)
    {
        if (other == E_Status.Select && Selected)
        {
            Selected = false;
        }
    }
}
