using HeroMsg;
using Vantor.Sys.Hero.Data;

namespace Vantor.Sys.Hero;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class HeroSys
{
    public List<HeroData> GetSoliderList() => SoliderList;

    /// <summary>Without the level beyond.</summary>
    public void RequestBreak(int HeroId) => SendOnce<MSG_RESP_BREAK_LEVEL>(new MSG_REQUEST_BREAK_LEVEL { HeroId = HeroId });

    /// <summary>The same as <see cref="GetHeroDataByHeroId"/>.</summary>
    public HeroData? GetHeroDataByHeroIndex(int HeroIndex) => GetHeroDataByHeroId(HeroIndex);

    /// <summary>The races that lead among the guards.</summary>
    public (int Main, int Second) GetBindRace() => aRaceRelationShip.GetBindRace();

    /// <summary>How many of either the level wants that they have reached.</summary>
    public (int Main, int Second) GetBindRace_Num() => aRaceRelationShip.GetBindRace_Num();
}
