namespace Vantor.Sys;

public sealed class AdsManager : Sys_Singleton<AdsManager>
{
    /// <summary>The game's adverts. They live with the interface's camera.</summary>
    public Vantor_MobileAds GetVantor_MobileAds() => UIMgr.instance.GetUICamera().Owner.GetOrAddComponent<Vantor_MobileAds>();
}
