namespace Vantor.SDK;

/// <summary>The SDK's own version, as others want to read it.</summary>
internal interface ISDKVersion
{
    /// <summary>For reports.</summary>
    string GenerateCodebase();

    /// <summary>The whole text, by which settings for a version are found.</summary>
    string GenerateProduct();

    /// <summary>For the name under which requests are made.</summary>
    string GenerateUA();
}
