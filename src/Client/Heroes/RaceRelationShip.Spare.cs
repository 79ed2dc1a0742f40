namespace Vantor.Sys.Hero;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class RaceRelationShip
{
    /// <summary>Returns the two most frequent races in the group of heroes.</summary>
    public (int Main, int Second) GetBindRace() => CreateRelationInfo().BindRace;

    /// <summary>Returns how many heroes of each race the current bonus requires, in the order of <see cref="GetBindRace"/>; 0 without a bonus.</summary>
    public (int Main, int Second) GetBindRace_Num() => CreateRelationInfo().BindRace2;
}
