namespace Vantor.SDK;

/// <summary>The HTTP method of a <see cref="ServiceRequest"/>.</summary>
internal enum RequestMethod
{
    POST,
    GET,

    /// <summary>Not supported by any service. Such requests aren't sent.</summary>
    UPDATE,

    /// <summary>Sent as a POST.</summary>
    PUT,

    /// <summary>Sent as a POST.</summary>
    PATCH,
}
