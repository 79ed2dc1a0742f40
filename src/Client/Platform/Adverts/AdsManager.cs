namespace Vantor.Sys;

/// <summary>Gives access to the component that shows adverts.</summary>
public sealed class AdsManager : Sys_Singleton<AdsManager>
{
    /// <summary>Returns the component that shows adverts. It is attached to the interface's camera.</summary>
    public Vantor_MobileAds GetVantor_MobileAds() => UIMgr.instance.GetUICamera().Owner.GetOrAddComponent<Vantor_MobileAds>();
}
