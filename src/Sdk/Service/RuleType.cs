namespace Vantor.SDK;

/// <summary>The lists of servers that the app configuration can contain.</summary>
internal enum RuleType
{
    /// <summary>The servers of the account services.</summary>
    UMS,
    /// <summary>The servers of the gateway, through which all other services are called.</summary>
    APIGATEWAY,
}
