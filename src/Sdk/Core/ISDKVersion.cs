namespace Vantor.SDK;

/// <summary>The version of the SDK, in the formats for its different uses.</summary>
internal interface ISDKVersion
{
    /// <summary>Returns the version for incident reports.</summary>
    string GenerateCodebase();

    /// <summary>Returns the full text of the version. The app configuration uses it to select settings.</summary>
    string GenerateProduct();

    /// <summary>Returns the version for the User-Agent header of requests.</summary>
    string GenerateUA();
}
