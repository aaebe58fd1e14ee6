using System.Security.Cryptography;

namespace Duskmere.Server;

/// <summary>Issues random tokens and keeps only their hashes.</summary>
internal sealed class TokenStore(Database database)
{
    /// <summary>A dead token is remembered this long, to tell its holder apart from a stranger.</summary>
    private const long MemorySeconds = 30 * TimeSpan.SecondsPerDay;

    public string Issue(TokenKind kind, int account, long now, long lifetime)
    {
        database.Execute("DELETE FROM tokens WHERE account = $1 AND expires_at < $2", account, now - MemorySeconds);
        string token = RandomNumberGenerator.GetHexString(64, lowercase: true);
        database.Execute(
            "INSERT INTO tokens VALUES ($1, $2, $3, $4)",
            Digest.Sha256(token),
            kind,
            account,
            now + lifetime
        );
        return token;
    }

    /// <summary>What the token was issued for, even if it has expired.</summary>
    public TokenGrant? Find(TokenKind kind, string? token) =>
        database.First(
            "SELECT account, expires_at FROM tokens WHERE hash = $1 AND kind = $2",
            row => new TokenGrant(row.GetInt32(0), row.GetInt64(1)),
            Digest.Sha256(token ?? ""),
            kind
        );

    /// <summary>The account of a token that is still good; any other is refused.</summary>
    public int AccountOf(TokenKind kind, string? token, long now) =>
        Find(kind, token) is { } grant && grant.ExpiresAt > now
            ? grant.Account
            : throw Refusal.Unauthorized("The token is not valid.");

    /// <summary>Gives a token that is in use its whole lifetime again, once half of that is over.</summary>
    public void Prolong(TokenKind kind, string token, TokenGrant grant, long now, long lifetime)
    {
        if (grant.ExpiresAt - now < lifetime / 2)
            database.Execute(
                "UPDATE tokens SET expires_at = $1 WHERE hash = $2 AND kind = $3",
                now + lifetime,
                Digest.Sha256(token),
                kind
            );
    }

    public void ExpireAll(TokenKind kind, int account, long now) =>
        database.Execute(
            "UPDATE tokens SET expires_at = min(expires_at, $1) WHERE account = $2 AND kind = $3",
            now,
            account,
            kind
        );
}

/// <summary>The numbers are stored.</summary>
internal enum TokenKind
{
    Access = 0,
    Refresh = 1,
    Session = 2,
}

internal sealed record TokenGrant(int Account, long ExpiresAt);
