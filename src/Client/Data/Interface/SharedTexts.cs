namespace Vantor.Data.Language;

/// <summary>The numbers of texts that several screens show.</summary>
public static class SharedTexts
{
    /// <summary>With the tier.</summary>
    public const int AfterArenaTier = 114;

    /// <summary>With the stage's number.</summary>
    public const int AfterStage = 504018;

    public const int AlreadyFollows = 202019;

    /// <summary>Between the things of a list.</summary>
    public const int And = 678026;

    /// <summary>In the last half hour of its season.</summary>
    public const int ArenaIsClosed = 320558;

    public const int Claim = 20;
    public const int Claimed = 34;
    public const int ComingSoon = 400038;

    /// <summary>With its number.</summary>
    public const int Day = 405009;

    /// <summary>What can't be done while one sails behind one's captain.</summary>
    public const int FollowsCaptain = 400009;

    public const int Go = 19;
    public const int IsFighting = 400006;
    public const int MatchFailed = 320537;
    public const int MaxLevel = 6076;
    public const int MoreTomorrow = 677142;
    public const int NameMissing = 92160;
    public const int NeedsGems = 150023;
    public const int NoGuild = 92013;
    public const int NoHuntAttacks = 85530;
    public const int NoMoreBuildings = 6125;

    /// <summary>With the time that is left of the season.</summary>
    public const int NoMoreMatches = 320556;

    public const int NoRoom = 6066;
    public const int NotEnoughResources = 150056;
    public const int Notice = 11;
    /// <summary>With the amount that comes in.</summary>
    public const int PerHour = 693047;
    public const int PerMinute = 693046;

    public const int Points = 27;

    /// <summary>With the number right after it.</summary>
    public const int Power = 320570;

    public const int RankTooLow = 150014;

    /// <summary>With the time.</summary>
    public const int RefreshesIn = 800010;

    public const int RewardPreview = 300136;
    public const int Saved = 92138;

    /// <summary>With the time that is left.</summary>
    public const int SeasonEnds = 320502;

    public const int TargetIsGone = 310004;
    public const int TeamIsFull = 202021;
    public const int ThanksForHelp = 93521;
    public const int TooExpensive = 405213;
    public const int Unranked = 320517;
    public const int WelcomeToGuild = 80101;

    /// <summary>With the seconds to wait.</summary>
    public const int WritesTooFast = 93048;

    public const int YourReward = 405057;
}
