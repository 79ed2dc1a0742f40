namespace Vantor.UI.Activity.OperatingActivities;

/// <summary>Whether a page rewards spent gems or topped-up gems.</summary>
public enum Activitie_ConsumeCharge_PageType
{
    /// <summary>Gems that are spent.</summary>
    Consume = 0,

    /// <summary>Gems that are topped up.</summary>
    Charge = 1,
}
