// A worker that has nothing left to do ends at once: to give back its memory it needs longer than Jest waits.
if (process.send) process.once('beforeExit', () => process.kill(process.pid, 'SIGKILL'));

module.exports = require('jest-circus/runner');
