namespace Vantor.Data.Language;

/// <summary>The numbers of texts that several screens show.</summary>
public static class SharedTexts
{
    /// <summary>Says that something opens at an arena tier. Has a placeholder for the tier.</summary>
    public const int AfterArenaTier = 114;

    /// <summary>Says that a stage opens something. Has a placeholder for the stage.</summary>
    public const int AfterStage = 504018;

    public const int AlreadyFollows = 202019; // "You are following your captain. To sail on your own, tap your team."

    /// <summary>The separator between the elements of a list.</summary>
    public const int And = 678026;

    /// <summary>Shown during the last half hour of an arena's season.</summary>
    public const int ArenaIsClosed = 320558;

    public const int Claim = 20;
    public const int Claimed = 34;
    public const int ComingSoon = 400038;

    /// <summary>Has a placeholder for the number of the day.</summary>
    public const int Day = 405009;

    /// <summary>Shown when something isn't possible while the player follows a captain.</summary>
    public const int FollowsCaptain = 400009;

    /// <summary>Shown instead of a price of 0.</summary>
    public const int Free = 33;

    public const int Go = 19;
    public const int IsFighting = 400006; // "You are in a battle."

    /// <summary>Has a placeholder for the level.</summary>
    public const int Level = 687034;

    public const int MatchFailed = 320537; // "The match could not start. Please try again."
    public const int MaxLevel = 6076;
    public const int MoreTomorrow = 677142; // "More tomorrow"
    public const int NameMissing = 92160; // "Enter a name."
    public const int NeedsGems = 150023; // "You don't have enough gems."
    public const int NoGuild = 92013; // "Not in a guild"
    public const int NoHuntAttacks = 85530; // "No hunt attacks left."
    public const int NoMoreBuildings = 6125; // "You can't place any more of these."

    /// <summary>Has a placeholder for the time until the season ends.</summary>
    public const int NoMoreMatches = 320556;

    public const int NoRoom = 6066; // "It doesn't fit here."
    public const int NotEnoughResources = 150056; // "You don't have enough resources."
    public const int Notice = 11;

    /// <summary>Has a placeholder for the amount per hour.</summary>
    public const int PerHour = 693047;
    public const int PerMinute = 693046; // "+{0}/min"

    public const int Points = 27;

    /// <summary>The number follows directly after this text.</summary>
    public const int Power = 320570;

    public const int RankTooLow = 150014; // "Only higher ranks of your guild can do this."

    /// <summary>Has a placeholder for the time until the refresh.</summary>
    public const int RefreshesIn = 800010;

    public const int RewardPreview = 300136;
    public const int Saved = 92138;

    /// <summary>Has a placeholder for the time until the season ends.</summary>
    public const int SeasonEnds = 320502;

    public const int TargetIsGone = 310004; // "The target is gone."
    public const int TeamIsFull = 202021;
    public const int ThanksForHelp = 93521; // "Thanks for helping your friend!"
    public const int TooExpensive = 405213; // "You don't have enough for this."
    public const int Unranked = 320517;
    public const int WelcomeToGuild = 80101;

    /// <summary>Has a placeholder for the seconds to wait.</summary>
    public const int WritesTooFast = 93048;

    public const int YourReward = 405057;

    /// <summary>Shown to players who may not log in.</summary>
    public const int AccountIsBlocked = 92616;
}
