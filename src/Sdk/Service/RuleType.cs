namespace Vantor.SDK;

/// <summary>The lists of servers that the app configuration can contain. The SDK calls such a list a rule.</summary>
internal enum RuleType
{
    /// <summary>The servers of the account services, which the app configuration calls UMS.</summary>
    UMS,
    /// <summary>The servers of the gateway, through which all other services are called.</summary>
    APIGATEWAY,
}
