namespace Vantor.UI.Activity.OperatingActivities;

/// <summary>What the steps of a page count.</summary>
public enum Activitie_ConsumeCharge_PageType
{
    /// <summary>Gems that are spent.</summary>
    Consume = 0,

    /// <summary>Gems that are topped up.</summary>
    Charge = 1,
}
