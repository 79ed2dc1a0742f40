namespace Vantor.Data.Scheme.Mgr;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class HeroResonateInfoMgr
{
    /// <summary>Returns the price of a slot in the resonance crystal.</summary>
    /// <param name="index">Index of the slot, from 0. The slot must exist.</param>
    public ResSeatInfo GetResSeatInfo(int index) => _HeroResonateInfo.ResSeatInfoList[index];
}
