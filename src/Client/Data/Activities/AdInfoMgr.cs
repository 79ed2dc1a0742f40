namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table that limits how often adverts can be watched for a reward.</summary>
public sealed class AdInfoMgr
{
    public AdInfoList _adInfoList = SchemeTable.Read<AdInfoList>();

    /// <param name="Type">What the advert is for, an EM_AD_TYPE.</param>
    public AdInfo? GetAdInfoByType(int Type) => _adInfoList._List.GetValueOrDefault(Type);
}
