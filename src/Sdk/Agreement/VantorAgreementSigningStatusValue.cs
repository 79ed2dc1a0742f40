namespace Vantor.SDK;

public enum VantorAgreementSigningStatusValue
{
    Signed = 1,
    ShouldRenew = 2,

    /// <summary>It is less than a day since the player has agreed.</summary>
    ShouldRenewButPostponed = 3,

    /// <summary>The game asks at another time.</summary>
    NotNeedRequest = 4,
    HasDisagreed = 5,

    /// <summary>There is nothing to agree to.</summary>
    NoConfiguration = 6,
}
