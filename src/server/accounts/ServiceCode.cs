namespace Glimmerix.Server;

/// <summary>What the account service answers in its body.</summary>
enum ServiceCode
{
    Ok = 200,
    BadId = -101,
    BadPassword = -102,
    BadAddress = -103,
    IdTaken = -104,
    AddressTaken = -105,
    WrongPassword = -106,

    /// <summary>Clients treat it as a success, so it must not answer a request whose data they need.</summary>
    AlreadyVerified = -107,
    NotSent = -108,
    WrongCode = -109,
    NoSuchAccount = -112,
    NotVerified = -113,
    AccessExpired = -114,
    RefreshExpired = -115,
    UnknownToken = -116,
    NoSuchAddress = -117,
    NeverJoined = -119,
    AlreadyComplete = -120,
    CodeExpired = -121,
    BadRequest = -300,

    /// <summary>Clients ask the player to try again in a few minutes, as after a bad request.</summary>
    Busy = BadRequest,
    UnknownClient = -401,
    UnknownGrant = -404,
}

/// <summary>Ends an operation of the account service with a code, and undoes what it has changed.</summary>
sealed class Denial(ServiceCode code) : Exception(code.ToString())
{
    public ServiceCode Code => code;
}
