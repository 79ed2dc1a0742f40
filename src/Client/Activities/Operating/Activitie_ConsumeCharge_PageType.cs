namespace Vantor.UI.Activity.OperatingActivities;

/// <summary>What a tab of <see cref="Activitie_ConsumeCharge"/> rewards. Both tabs belong to the same event.</summary>
public enum Activitie_ConsumeCharge_PageType
{
    /// <summary>Gems that are spent.</summary>
    Consume = 0,

    /// <summary>Gems that are topped up.</summary>
    Charge = 1,
}
