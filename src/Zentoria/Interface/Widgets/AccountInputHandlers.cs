namespace Zentoria.Interface.Widgets;

/// <summary>A form in which the player types an e-mail address.</summary>
public interface IEmailInputHandler
{
    string Email { get; }

    ReadOnlyValue<string> EmailProperty { get; }

    /// <summary>What is wrong with the address; empty while it is well formed.</summary>
    ReadOnlyValue<string> EmailError { get; }

    void SetEmail(string email);
}

/// <summary>A form in which the player types a password.</summary>
public interface IPasswordInputHandler
{
    ReadOnlyValue<string> PasswordProperty { get; }

    ReadOnlyValue<string> PasswordError { get; }

    void SetPassword(string password);
}
