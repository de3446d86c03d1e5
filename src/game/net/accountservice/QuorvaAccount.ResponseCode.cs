/*
 * Names the numbers that the account service puts in the body of an answer, to be compared with
 * the code of a QuorvaAccountEntity. Success is positive and the failures are negative. The values
 * belong to the service, so they can't be renumbered here.
 */
namespace Glimmerix.Net;

public static partial class QuorvaAccount
{
    /// <summary>The codes in the bodies of the service's answers. The HTTP status only says whether there was an answer.</summary>
    public static class ResponseCode
    {
        /// <summary>
        /// Equal to the HTTP status for success, but read from the body, so the two must be checked
        /// separately.
        /// </summary>
        public const long OK = 200;
        public const long UNKNOWN = -100;
        public const long INVALID_ID_FORMAT = -101;
        public const long INVALID_PASSWORD_FORMAT = -102;
        public const long INVALID_EMAIL_FORMAT = -103;
        public const long ID_ALREADY_EXISTS = -104;
        public const long EMAIL_ALREADY_EXISTS = -105;
        public const long ID_OR_PASSWORD_IS_INCORRECT = -106;
        public const long IS_NOT_IN_THE_PROCESS_OF_SIGN_IN = -107;
        public const long EMAIL_COULD_NOT_BE_SENT = -108;
        public const long VERIFICATION_CODE_IS_INVALID = -109;
        public const long ACCOUNT_REGISTRATION_FAILED_EMAIL = -110;
        public const long ACCOUNT_REGISTRATION_FAILED_NOT_MATCHED_CLIENT = -111;
        public const long LOGIN_FAILED_NOT_FOUND_ACCOUNT = -112;
        public const long LOGIN_FAILED_NOT_VERIFY_EMAIL = -113;
        public const long ACCESS_TOKEN_EXPIRED = -114;
        public const long REFRESH_TOKEN_EXPIRED = -115;
        public const long TOKEN_VERITY_FAILED = -116;
        public const long LOGIN_FAILED_NOT_FOUND_EMAIL = -117;
        /// <summary>
        /// The numbers skip -118, so don't treat the codes as an unbroken range.
        /// </summary>
        public const long UNSIGNED_ID = -119;
        public const long SIGNED_ACCOUNT = -120;
        public const long VERIFY_CODE_EXPIRED = -121;
        /// <summary>
        /// Differs from OK only by its sign, which a comparison must keep.
        /// </summary>
        public const long DB_ERROR = -200;
        public const long PARAMETER_ERROR = -300;
        /// <summary>
        /// From here to INVALID_SCOPE the names follow the standard OAuth 2.0 token errors. The
        /// numbers are not HTTP statuses.
        /// </summary>
        public const long INVALID_REQUEST = -400;
        public const long INVALID_CLIENT = -401;
        public const long INVALID_GRANT = -402;
        public const long UNAUTHORIZED_CLIENT = -403;
        public const long UNSUPPORTED_GRANT_TYPE = -404;
        public const long INVALID_SCOPE = -405;
        public const long INVALID_AUTHORIZATION = -406;
    }
}
